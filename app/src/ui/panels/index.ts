// The panels and window parts that register themselves: importing this file is enough.
export {};
