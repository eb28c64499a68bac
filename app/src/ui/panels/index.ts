// The window parts that register themselves: importing this file is enough.
import '../strip/controls';
import '../strip/mode';
