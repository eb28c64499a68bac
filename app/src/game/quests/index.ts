// The quests of the towns join the game: trips tell where the robot is, drawing asks for the board.
import { provide } from '../hooks';
import { boardView12 } from './board-view';
import { v12RideHome, v12TownArrive, v12TownBonus, v12TownEnd, v12Walk } from './on-the-way';
import { townTake } from './slip-walk';

provide({ v12TownArrive, v12Walk, v12TownEnd, v12RideHome, v12TownBonus, townTake, boardView12 });
