// Brings portraits to the renderer's interface.
import { QM } from '../../core/qm';
import { passengerFrom, portrait } from './service';

if (QM.Render) Object.assign(QM.Render, { portrait, passengerFrom });
