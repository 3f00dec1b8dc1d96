// The program, the tests and the benchmarks stand above all features. A file of the client names those that it uses.
global using Arvenhold.Client.Account;
global using Arvenhold.Client.Cards;
global using Arvenhold.Client.Collection;
global using Arvenhold.Client.Corps;
global using Arvenhold.Client.Modes;
global using Arvenhold.Client.Players;
global using Arvenhold.Client.Progress;
global using Arvenhold.Client.Shell;
global using Arvenhold.Client.Shop;
global using Arvenhold.Client.Social;
global using BattleLogic;
