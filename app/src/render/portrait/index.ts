// Brings portraits to the renderer's interface.
import { offer } from '../painters';
import { passengerFrom, portrait } from './service';

offer({ portrait, passengerFrom } as Parameters<typeof offer>[0]);
