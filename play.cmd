@echo off
rem Opens the program, and builds it first when something has changed. All arguments go to it.
setlocal
set DOTNET_NOLOGO=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true
set "program=%~dp0artifacts\program"
where dotnet >nul 2>nul || (echo please install the .NET SDK 10: https://dot.net & pause & exit /b 1)
rem Whoever builds holds this file open, and nobody else can write to it. Windows lets go of it however the build ends.
set "lock=%TEMP%\Orvane is being built"
2>nul (>>"%lock%" echo off) || (
    echo Orvane is being built already; it opens when that is done
    for /l %%i in (1 1 300) do (2>nul (>>"%lock%" echo off) || ping -n 6 127.0.0.1 >nul)
)
dotnet "%~dp0artifacts\bin\ContentTool\release\ContentTool.dll" newer "%program%\built" "%~dp0src" "%~dp0content" "%~dp0Directory.Build.props" "%~dp0Directory.Packages.props" >nul 2>nul || (
    tasklist /fi "imagename eq Orvane.exe" 2>nul | find "Orvane.exe" >nul && (echo there is a newer Orvane. Please close the open one first & pause & exit /b 1)
    if not exist "%program%" mkdir "%program%"
    type nul >"%program%\building"
    echo building Orvane; the first time that takes a few minutes
    echo 1 of 2: the program's parts, its pictures and sounds ...
    dotnet build "%~dp0src\Game" -c Release -v quiet -nologo -clp:ErrorsOnly -nodeReuse:false -p:UseSharedCompilation=false || (pause & exit /b 1)
    echo 2 of 2: the program itself ...
    dotnet publish "%~dp0src\Game" -c Release -p:PublishReadyToRun=true -o "%program%" -v quiet -nologo -clp:ErrorsOnly -nodeReuse:false -p:UseSharedCompilation=false || (pause & exit /b 1)
    move /y "%program%\building" "%program%\built" >nul
) 9>"%lock%"
rem With arguments somebody reads the log here; without, this window is of no more use.
if "%~1"=="" (start "" "%program%\Orvane.exe") else "%program%\Orvane.exe" %*
