namespace Peekarium;

// Types of rooms that are not built yet, with the least that keeps their callers whole.
