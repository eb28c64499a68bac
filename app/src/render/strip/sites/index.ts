// Brings the building sites of both layouts into the common table.
import { register } from '../../painters';
import { s16Prep } from './memory';
import { s16Tall, s16Wide } from './passes';
import { s16Draw } from './things';

register({ s16Prep, s16Wide, s16Tall, s16Draw });
