// The player's hand in the world: taps, camera, car view, tips, hints and buttons; importing this file switches them on.
import './actions';
import './camera';
import './taps';
import './tips';
import './zoom';
