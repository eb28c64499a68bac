// Puts the save store into the namespace.
import { QM } from '../qm';
import { createSaveStore } from './store';

QM.Save = createSaveStore();
