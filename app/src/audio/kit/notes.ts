// Notes that effects draw from (MIDI).

/** C major pentatonic: the plink of a pickup. */
export const PENTA = [72, 74, 76, 79, 81, 84, 86, 88];
/** The Japanese in-scale on D: the night. */
export const IN_D = [62, 63, 67, 69, 70, 74, 75, 79, 81, 82, 86];
