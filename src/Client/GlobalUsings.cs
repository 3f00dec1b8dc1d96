global using Arvenhold.Engine;
global using Arvenhold.Protocol;
