global using Arvenhold.Engine;
