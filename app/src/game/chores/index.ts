// The robot's chores and rituals join his free time at the station.
import { provide } from '../hooks';
import { v12LifeDone, v12LifeStart } from './doing';
import { v12LifeW, v12Task, v12Where } from './planning';
import { v12Props } from './props';

provide({ v12LifeW, v12Where, v12Task, v12LifeStart, v12LifeDone, v12Props });
