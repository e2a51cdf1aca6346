/*
 * Writes a Windows shortcut to a program by calling COM objects through their method tables. Write
 * runs Make on a thread of its own, waits for it and passes on its exception. Make creates the
 * link, asks it for the face that can save, fills it in and saves it, with Check after these calls
 * turning failures into exceptions.
 */
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Engine;

/// <summary>A shortcut as Windows keeps it on desktop and start menu. Its maker is asked for by the places of its methods in their table.</summary>
[SupportedOSPlatform("windows")]
static unsafe class ShellLink
{
    /// <summary>
    /// Places 0 and 2 are the same in every COM table; 9 and 20 hold for the link, 6 for the
    /// document. InThisProcess is no place but an argument of the creation.
    /// </summary>
    const int QueryInterface = 0, Release = 2, SetWorkingDirectory = 9, SetPath = 20, Save = 6, InThisProcess = 1;

    /// <summary>The desktop's parts want a thread of their own kind.</summary>
    public static void Write(string file, string program)
    {
        Exception? trouble = null;
        var thread = new Thread(() =>
        {
            try
            {
                Make(file, program);
            }
            catch (Exception error)
            {
                trouble = error;        // for the caller: here it would end the program unheard
            }
        });
        // The apartment has to be chosen before the thread starts.
        thread.SetApartmentState(ApartmentState.STA);
        thread.Start();
        thread.Join();
        if (trouble != null)
        {
            // Throws it again with the stack trace of the other thread kept.
            ExceptionDispatchInfo.Throw(trouble);
        }
    }

    static void Make(string file, string program)
    {
        void** link, document;
        Check(CoCreateInstance(new("00021401-0000-0000-C000-000000000046"), 0, InThisProcess, new("000214F9-0000-0000-C000-000000000046"), &link));
        var toFile = new Guid("0000010B-0000-0000-C000-000000000046");
        // Asks the same object for its second face; each of the two is released on its own below.
        Check(((delegate* unmanaged[Stdcall]<void**, Guid*, void***, int>)Method(link, QueryInterface))(link, &toFile, &document));
        // Pinned, so the collector can't move the strings while native code reads them. The
        // program's own folder becomes the working directory.
        fixed (char* path = program, folder = Path.GetDirectoryName(program), target = file)
        {
            Check(((delegate* unmanaged[Stdcall]<void**, char*, int>)Method(link, SetPath))(link, path));
            Check(((delegate* unmanaged[Stdcall]<void**, char*, int>)Method(link, SetWorkingDirectory))(link, folder));
            Check(((delegate* unmanaged[Stdcall]<void**, char*, int, int>)Method(document, Save))(document, target, 1));
        }
        ((delegate* unmanaged[Stdcall]<void**, uint>)Method(document, Release))(document);
        ((delegate* unmanaged[Stdcall]<void**, uint>)Method(link, Release))(link);
    }

    /// <summary>
    /// An object begins with a pointer to its table, and the place picks the entry. The object
    /// itself is then the first argument.
    /// </summary>
    static void* Method(void** of, int place) => ((void**)*of)[place];

    /// <summary>
    /// Only negative results throw.
    /// </summary>
    static void Check(int result) => Marshal.ThrowExceptionForHR(result);

    [DllImport("ole32")]
    static extern int CoCreateInstance(in Guid kind, nint outer, uint where, in Guid face, void*** made);
}
