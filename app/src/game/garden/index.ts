// The rock garden; importing this file switches it on.
import './raking';
import './robot-raking';
