// Trips: from the wish to leave to the receipt at home. Importing this file switches them on.
import { onNewGame } from '../../core/new-game';
import { R } from '../records';
import './album';
import './choice';
import './damage';
import './departure';
import './errands';
import './fares';
import './replies';
import './goods';
import './hours';
import './invitation';
import './leg-end';
import './lengths';
import './plan';
import './progress';
import './ride-minute';
import './ride-view';
import './routes';
import './scenes';
import './stay';
import './wish';

onNewGame(() => Object.assign(R, { br21: null, depHold: 0, paxReply: null, paxSay: null, photoCap: null }));
