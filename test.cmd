@echo off
rem Builds everything and runs all tests.
where dotnet >nul 2>nul || (echo please install the .NET SDK 10: https://dot.net & exit /b 1)
cd /d "%~dp0"
dotnet build -c Release -v quiet -nologo -clp:ErrorsOnly && dotnet test -c Release --no-build --nologo %* -- xUnit.MaxParallelThreads=1
