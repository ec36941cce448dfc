namespace Peekarium.Tests;

public sealed class LevelFileTests
{
    // Level files are exchanged: each record is written back as it was read, to the letter.
    static readonly string[] results =
    [
        """{"resultType":0,"animItem":3,"animOpeType":1,"animID":2,"callItemID":9}""",
        """{"resultType":1,"showItems":[3,4],"hideItems":[]}""",
        """{"resultType":2,"stateItem":3,"opeType":3,"stateValue":1,"maxRandomValue":6}""",
        """{"resultType":3,"colorTargetGo":3,"targetColor":"#FF8000C0"}""",
        """{"resultType":4,"dragItem":3,"moveCanvas":true}""",
        """{"resultType":5,"tsfItemID":3,"increment":true,"isWorldPosition":false,"endValue":[0.100000001490116,-2.0,5.96046447753906E-08]}""",
        """{"resultType":6,"tsfItemID":3,"increment":false,"isWorldPosition":false,"endValue":[1.0,1.0,1.0]}""",
        """{"resultType":7,"tsfItemID":3,"increment":false,"isWorldPosition":false,"endValue":[0.0,0.0,90.0]}""",
        """{"resultType":8,"raycastItem":3,"enable":true}""",
        """{"resultType":9,"soundName":"\u732B \"a\\b\"\n","soundOpeType":2,"soundLoop":true}""",
        """{"resultType":10,"sibingItemID":3,"sibingindex":-1}""",
        """{"resultType":11,"tipItemID":3,"tipName":"","tipDir":2}""",
        """{"resultType":12,"vibCount":3}""",
        """{"resultType":13,"showingItemID":3}""",
        """{"resultType":14}""",
        """{"resultType":15,"roomMessage":{"actId":1,"roomInfos":[{"id":1,"aniInfos":[{"aniType":-1,"values":[],"duration":0.5,"aniEase":1},{"aniType":2,"values":[0.0,1.0],"duration":0.5,"aniEase":4}]}]}}""",
        """{"resultType":16,"animItem":3,"animOpeType":0,"animID":2,"callItemID":0,"animName":"wave","loop":2}""",
        """{"resultType":17,"durTarID":3}""",
        """{"resultType":18,"noDragItemID":3}""",
        """{"resultType":19,"activeScroll":true}""",
        """{"resultType":20,"scrollFocus":{"ease":32,"moveSp":1.5,"focusTriId":3}}""",
        """{"resultType":21,"incentiveId":3}""",
        """{"resultType":22,"tutorialsId":[3,5]}""",
        """{"resultType":23}""",
        """{"resultType":24,"blinkDurTime":[0.5,0.0,2.0]}""",
        """{"resultType":25,"actionTriggerId":3,"paramType":0}""",
        """{"resultType":25,"actionTriggerId":3,"paramType":1,"actParamsBool":[true,false]}""",
        """{"resultType":25,"actionTriggerId":3,"paramType":2,"actParamsInt":[-997]}""",
        """{"resultType":25,"actionTriggerId":3,"paramType":3,"actParamsFloat":[-999.0,4.0]}""",
        """{"resultType":25,"actionTriggerId":3,"paramType":4,"actParamsString":["CLOSE"]}""",
        """{"resultType":26,"maskId":3,"isEnabled":false}""",
        """{"resultType":27,"logicItemID":3,"logicid":2}""",
        """{"resultType":28,"firstItemID":3,"secondItemID":4}""",
        """{"resultType":29,"getPropsKey":"key","propType":43002,"propQuantity":1}""",
        """{"resultType":30,"targetObjectID":3,"targetParentID":4}""",
        """{"resultType":31,"completeTargetID":3}""",
        """{"resultType":40}""",
    ];

    static readonly string[] conditions =
    [
        """{"cdtType":0,"dTime":2.0,"persp":true}""",
        """{"cdtType":1,"scTris":[{"stateTris":[{"targetID":3,"compareType":4,"stateValue":2}],"results":[{"resultType":14}]}]}""",
        """{"cdtType":2,"conTris":[{"consID":[3,4],"results":[]},{"consID":null,"results":[]}]}""",
        """{"cdtType":3,"tsfTris":[{"tsfTris":[{"targetID":3,"tsfType":3,"axis":2,"compareType":4,"tsfValue":-30.0}],"results":[]}]}""",
        """{"cdtType":4,"durTime":10.0}""",
        """{"cdtType":5,"multiTouch":{"compareType":0,"touchCount":2}}""",
        """{"cdtType":6,"visibleFrom":{"compareType":2,"corners":4}}""",
        """{"cdtType":7,"supportGyro":false}""",
        """{"cdtType":8,"goalTarId":3}""",
        """{"cdtType":12}""",
    ];

    static readonly string[] additions =
    [
        """{"addActionType":1,"goValue":true,"speed":0.5,"canBack":true,"tsfItemID":3,"minValue":[0.0,0.0,-45.0],"maxValue":[0.0,0.0,45.0],"axis":[0.0,0.0,1.0]}""",
        """{"addActionType":3,"minScale":1.0,"maxScale":2.0,"speed":1.0,"canBack":false,"tsfItemID":3,"axis":[1.0,1.0,0.0]}""",
        """{"addActionType":4,"transType":1,"speed":1.0,"tsfItemID":3,"minValue":[0.0,0.0,0.0],"maxValue":[0.0,0.0,90.0]}""",
        """{"addActionType":5,"luEraTriID":3,"rdEraTriID":4}""",
    ];

    static readonly string[] events =
    [
        """{"triggerType":1,"waitTime":3.0}""",
        """{"triggerType":2,"clickCount":2,"clickInterval":0.200000002980232,"clickSound":"tap"}""",
        """{"triggerType":13}""",
        """{"triggerType":15,"slideDis":100.0,"slideDir":2}""",
        """{"triggerType":17,"fingers":2}""",
        """{"triggerType":18,"sDis":100.0,"sDir":10,"slideFingers":2}""",
        """{"triggerType":19,"multiPressFingers":3}""",
        """{"triggerType":20,"USpeed":0.5,"VSpeed":-1.0}""",
        """{"triggerType":22,"gyroscopeAxis":1}""",
        """{"triggerType":26,"reversal":true}""",
        """{"triggerType":27,"addDragMoveID":4,"erasure":{"dir":2,"disLimit":20.0,"offTime":0.0799999982118607}}""",
        """{"triggerType":29,"gyroPro":{"axis":1,"valueMax":-0.899999976158142,"valueMin":-1.0}}""",
        """{"triggerType":30,"checkAxis":2,"gyroFactor":0.0199999995529652}""",
        """{"triggerType":31,"nativeKey":1}""",
        """{"triggerType":34,"erasurePos":{"minX":-1.0,"minY":-2.0,"maxX":3.0,"maxY":4.0},"erasureAction":{"dir":0,"disLimit":50.0,"offTime":0.0199999995529652},"erasureWithOutPointer":true}""",
        """{"triggerType":35}""",
        """{"triggerType":77}""",
    ];

    const string Timed = "\"autoPlay\":false,\"autoKill\":true,\"duration\":1.0,\"startDelayTime\":0.0,\"endDelayTime\":0.5,\"curve\":32,\"loopType\":1,\"loops\":-1";

    static readonly string[] animations =
    [
        $$"""{"animType":0,"animID":1,{{Timed}},"endPos":[10.0,20.0,0.0]}""",
        $$"""{"animType":1,"animID":2,{{Timed}},"endRotate":[0.0,0.0,720.0]}""",
        $$"""{"animType":2,"animID":3,{{Timed}},"endScale":[1.0,1.0,1.0]}""",
        $$"""{"animType":3,"animID":4,{{Timed}},"endColor":"#FFFFFF00"}""",
        $$"""{"animType":5,"animID":5,{{Timed.Replace("\"startDelay", "\"closePath\":true,\"startDelay")}},"wayPoints":[1.0,2.0,3.0,4.0]}""",
        """{"animType":4,"animID":6,"autoPlay":true,"autoKill":false,"interval":0.5,"startDelayTime":0.0,"endDelayTime":0.0,"loops":1,"sprites":["a","b"]}""",
        """{"animType":4,"animID":7,"autoPlay":true,"autoKill":false,"interval":0.5,"startDelayTime":0.0,"endDelayTime":0.0,"loops":1,"sprites":null}""",
        """{"animType":6,"animID":8,"autoPlay":true,"autoKill":false,"startDelayTime":0.0,"endDelayTime":0.0,"loops":0,"configNum":"03","animationRes":"robot","animationName":"wave"}""",
    ];

    static string Event(string own) =>
        $$"""{{own[..^1]}},"conditions":[{{string.Join(',', conditions)}}],"additionActions":[{{string.Join(',', additions)}}],"results":[{{string.Join(',', results)}}]}""";

    static string Trigger(string clauses) =>
        $$"""{"id":7,"goalItem":true,"isOperateTarget":false,"goalItemLevel":2,"unkownGoalItem":true,"isTrueGoal":false,"loop":true,"clauses":[{{clauses}}]}""";

    static string Clip(string name, string named, string trigger, string mask = "") =>
        $$"""{"clipName":{{name}},{{named}}"enable":true,"rayTar":false,"piovt_x":0.5,"piovt_y":0.0,"layer":2,"width":540.0,"height":100.5,"dx":-3.25,"dy":0.0,"startRotate":[0.0,0.0,90.0],"startScale":[1.0,-1.0,1.0],"startColor":"#FFFFFFFF","parentID":0,"clipAnimations":[{{string.Join(',', animations)}}],"triggerInfo":{{trigger}}{{mask}}}""";

    static string Page(string info, string clips) => $$"""{{{info}}"mainName":"main","mainWidth":1080.0,"mainHeight":1400.0,"clipInfos":[{{clips}}]}""";

    const string Info = "\"pageInfo\":{\"id\":1,\"oriPos\":[0.0,-20.0],\"oriScale\":1.0,\"oriAlpha\":0.5,\"isActive\":true},";

    [Fact]
    public void A_level_is_written_back_to_the_letter()
    {
        var clause = $$"""{"failBreak":true,"events":[{{string.Join(',', events.Select(Event))}}]}""";
        var one = Page("", Clip("\"cat\"", "", Trigger(clause)) + "," + Clip("null", "", "null"));
        var many = "[" + Page(Info, Clip("\"cat\"", "\"objName\":\"tom\",", Trigger(""), ",\"Mask\":1")) + "]";
        foreach (var text in new[] { one, many, $$"""{"scrollInfo":{"active":true,"moveSpeed":0.25,"size":[2160.0,1400.0],"currentPos":[0.0,0.5]},"pages":{{many}}}""" })
            Assert.Equal(text, LevelFile.Parse(text).ToString());
    }

    [Fact]
    public void What_others_write_is_understood()
    {
        var file = LevelFile.Parse("""
            {"pages": [{"pageInfo": {"id": 0, "oriPos": [1, 2, 3], "oriScale": 1, "oriAlpha": 1, "isActive": true}, "mainWidth": 1080, "mainHeight": 1400, "clipInfos": [
              {"enable": true, "rayTar": true, "piovt_x": 0, "piovt_y": 1, "layer": 0, "width": 540, "height": 5e2, "dx": 0, "dy": 0, "startColor": "#FF0000", "parentID": 0,
               "clipAnimations": [{"animType": 9}, {"animType": 5, "animID": 1, "autoPlay": true, "autoKill": false, "duration": 2, "closePath": false, "startDelayTime": 0, "endDelayTime": 0, "curve": 1, "loopType": 0, "loops": 1, "wayPoints": [1, 2, 3]}],
               "triggerInfo": {"id": 4294967298, "goalItem": false, "loop": false, "clauses": [
                 {"failBreak": false, "triggerType": 2, "clickCount": 1, "clickInterval": 1, "clickSound": "", "results": [{"resultType": 5, "tsfItemID": 1, "endValue": [1, 2]}, {"resultType": 24, "blinkDurTime": [3, 4]}]},
                 {"failBreak": false, "events": null}]}}]}]}
            """);
        Assert.Null(file.scrollInfo);
        Assert.Equal(Vector2.Zero, file.pages[0].pageInfo!.oriPos);
        var clip = file.pages[0].clipInfos.Single();
        Assert.Equal(("", 540, 500, "#FF0000FF"), (clip.clipName, clip.width, clip.height, clip.startColor.ToString()));
        Assert.Empty(Assert.IsType<DoPath_Trigger>(Assert.Single(clip.clipAnimations)).wayPoints);
        Assert.Equal(2, clip.triggerInfo!.id);
        Assert.Empty(clip.triggerInfo.clauses[1].events);
        var click = clip.triggerInfo.clauses[0].events.Single();
        Assert.Equal((ActionType.Click, 1f), (click.actionType, click.clickInterval));
        Assert.Equal(Vector3.One, click.results[0].endValue);
        Assert.Equal([1, 0, 1], click.results[1].blinkDurtime);
    }

    [Theory]
    [InlineData("", "JSON")]
    [InlineData("7", "no pages")]
    [InlineData("{\"mainWidth\": 1080.0", "end")]
    [InlineData("{\"scrollInfo\": null}", "no pages")]
    [InlineData("[{\"mainWidth\": 1.0, \"mainHeight\": 1.0, \"clipInfos\": []}]", "pageInfo")]
    [InlineData("{\"mainWidth\": 1e99, \"mainHeight\": 1.0, \"clipInfos\": []}", "mainWidth is too large")]
    [InlineData("{\"mainWidth\": 1.0, \"mainHeight\": 1.0, \"clipInfos\": [{}, {\"enable\": 1}]}", "clipInfos[0].enable is missing")]
    [InlineData("{\"mainWidth\": 1.0, \"mainHeight\": 1.0, \"clipInfos\": [{\"enable\": 1}]}", "clipInfos[0].enable is no Boolean")]
    [InlineData("{\"mainWidth\": 1.0, \"mainHeight\": 1.0, \"clipInfos\": [7]}", "clipInfos[0] is no object")]
    public void A_bad_level_is_refused_with_the_place_of_its_fault(string text, string reason)
    {
        Assert.Contains(reason, Assert.Throws<FormatException>(() => LevelFile.Parse(text)).Message);
        using var game = new Play();
        Assert.Null(game.In(() => LevelFile.Read(text)));
    }
}
