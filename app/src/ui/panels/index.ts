// The panels and window parts that register themselves: importing this file is enough.
import '../strip/controls';
import '../strip/mode';
import './robot-setup';
import './station-notices';
