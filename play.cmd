@echo off
rem Builds what has changed and opens the program. All arguments go to it.
where dotnet >nul 2>nul || (echo please install the .NET SDK 10: https://dot.net & pause & exit /b 1)
dotnet publish "%~dp0src\Game" -c Release -p:PublishReadyToRun=true -o "%~dp0artifacts\program" -v quiet -nologo -clp:ErrorsOnly || (pause & exit /b 1)
rem With arguments somebody reads the log here; without, this window is of no more use.
if "%~1"=="" (start "" "%~dp0artifacts\program\Orvane.exe") else "%~dp0artifacts\program\Orvane.exe" %*
