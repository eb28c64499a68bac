// The radio and the player's own music in the interface.
import './plaque';
import './settings-section';
import './radio.css';
