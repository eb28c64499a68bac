// The opening film and the first events; importing this file switches them on.
import './cold-open';
import './first-events';
