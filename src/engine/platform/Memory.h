#pragma once

class Memory {
public:
    /// Asks the system for memory in large pieces. A scene consists of very many small things, and fetching their memory
    /// page by page takes longer than making them.
    static void UseLargePages();
};
