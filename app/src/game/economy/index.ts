// Money and what it buys; importing this file switches it on.
import './catalogue';
import './level';
import './prices';
import './tier-needs';
