// The cards that register themselves: importing this file is enough.
export {};
