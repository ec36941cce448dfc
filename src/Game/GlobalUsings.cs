global using System.Diagnostics.CodeAnalysis;
global using System.Numerics;
global using Peekarium.Engine;
global using SkiaSharp;
global using static Peekarium.Engine.Services;
global using static Peekarium.WindowID;
