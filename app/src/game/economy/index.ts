// Money and what it buys: prices, shop, train, level, wardrobe and achievements; importing this file switches them on.
import './achievements';
import './catalogue';
import './comfort';
import './cosy';
import './decor';
import './depot';
import './goal';
import './level';
import './prices';
import './shop';
import './tier-needs';
import './upgrades';
import './wardrobe';
