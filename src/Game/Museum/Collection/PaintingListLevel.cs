namespace Peekarium;

// The page that raises the seat, for as long as its button is held.
partial class PaintingListWindow
{
    int lastLevel;
    BigNum totalCost;

    WebMuseumBasicOutputConfig? Row(int level) => Saves.GetWebMuseumBasicOutputConfig(Key, level);

    void ShowLevel()
    {
        if (Row(Seat.level) is not { } row) return;
        var above = Row(row.maxLevel + 1);
        stage.Sprite = MuseumResources.GetSeatInPanel(IsTable, Seat.stage);
        (stage.Size, next.Size) = (MuseumResources.SeatSize(IsTable, 300), MuseumResources.SeatSize(IsTable, 150));
        glass.Sprite = IsTable ? Resources.Sprite($"Museum/tableglass_{Seat.stage}") : null;
        glass.Active = IsTable;
        stage.Y = IsTable ? -70 : 0;
        var placed = Saves.ThingOn(Seat);
        thing.Active = placed is not null;
        if (placed is not null)
        {
            thing.Sprite = MuseumResources.GetThingOrPaint(placed);
            thing.ToNaturalSize();
            thing.Size *= IsTable ? 1.36f : 1.11f;
            thing.Y = IsTable ? -16 : 0;
        }
        (lvText.Text, nameText.Key) = ($"Lv.{row.level}", $"{(IsTable ? "Tablename" : "Framename")}_{Seat.stage}");
        (goldText.Text, peopleText.Text) = ($"{new BigNum(row.outputGold)}/S", $"{(int)(row.peopleNum * 100)}");
        slider.Value = (row.level - row.minLevel + 1) / (float)(row.maxLevel - row.minLevel + 1);
        next.Active = above is not null && !Seat.decoration;
        if (next.Active) next.Sprite = MuseumResources.GetSeatInPanel(IsTable, above!.stage);
        (upLevelBtn.Active, fullText.Active) = (!Full, Full);
        upLevelBtn.Price = $"{new BigNum(row.upConsumption)}";
        upLevelBtn.Off = !Affordable;
    }

    bool Full => Row(Seat.level + 1) is null;
    bool Affordable => Row(Seat.level) is { } row && new BigNum(row.upConsumption) <= ProfitManager.I.GetUserProfit();

    void Began() => (lastLevel, totalCost) = (Seat.level, default);

    void UpLevelOnClick()
    {
        if (!Affordable || Row(Seat.level) is not { } row || Target?.UpLevelTable() is not true) return;
        totalCost += new BigNum(row.upConsumption);
        AudioManager.I.PlaySound("museum_lvup");
        PlayerDataHelper.AddMuseumLvUpCount(1);
        ShowLevel();
        // The top is reported when it is reached, and with its press.
        if (Full) ReportLevel();
    }

    void Ended()
    {
        if (lastLevel == Seat.level) return;
        ReportLevel();
        ProfitManager.I.ResetEffect();
        MuseumTaskHelper.CheckMuseumTask();
    }

    void ReportLevel()
    {
        Report(31, lastLevel, Seat.level, $"{totalCost}");
        AdjustHelper.SendMuseumDepthReport(AdjustHelper.MUM_TABLE, $"{Seat.floorID}", Place, Saves.AppearanceOf(Seat), lastLevel, Seat.level, $"{PropsHelper.PropID_MuseumCoin}", null);
    }

    void TellPrice()
    {
        if (ABTest_019.ContainMuseumTip() && lastLevel == Seat.level && !Affordable) GameUtility.ShowTooltip(I18n.GetText(Strings.MuseumTip_1));
    }
}
