// Voices, as far as a sandbox has them: each has a melody of its own.
const RATE = 16_000;
const NOTE_SECONDS = 0.16;

interface Voice {
  externalVoiceId: string;
  name: string;
  description: string;
  gender: 'female' | 'male';
  /** In Hertz. */
  notes: readonly number[];
}

/**
 * The id comes from the name, so 'Jenny' gets 'voice-jenny'. Renaming a voice changes its id, and
 * of two voices with one name soundOf would only find the first.
 */
const voice = (
  gender: Voice['gender'],
  name: string,
  description: string,
  ...notes: readonly number[]
): Voice => ({ externalVoiceId: `voice-${name.toLowerCase()}`, name, description, gender, notes });

export const VOICES: readonly Voice[] = [
  voice('female', 'Jenny', 'Warm and lively', 523, 659, 784),
  voice('female', 'Maeve', 'Calm and clear', 494, 587, 494),
  voice('female', 'Zadie', 'Bright and quick', 587, 740, 880),
  voice('female', 'Ines', 'Soft and low', 392, 440, 523),
  voice('male', 'Ben', 'Friendly and relaxed', 262, 330, 392),
  voice('male', 'Idris', 'Deep and quiet', 196, 220, 262),
  voice('male', 'Tom', 'Crisp and polite', 294, 370, 294),
  voice('male', 'Kofi', 'Cheerful', 330, 392, 494),
];

export const SOUND_TYPE = 'audio/wav';

/**
 * Finished sounds by voice id. Unknown ids return before they get here, so it holds at most one
 * entry for each voice.
 */
const sounds = new Map<string, string>();

/** A WAV file of under a second, as base64. */
export function soundOf(externalVoiceId: string): string | undefined {
  const notes = VOICES.find((one) => one.externalVoiceId === externalVoiceId)?.notes;
  if (!notes) return undefined;
  const known = sounds.get(externalVoiceId);
  if (known) return known;

  // 0.16 s at 16,000 samples a second makes 2,560 samples for a note; three notes are 7,680, or
  // 0.48 s.
  const length = Math.round(NOTE_SECONDS * RATE);
  const samples = notes.flatMap((frequency) =>
    Array.from({ length }, (_, index) => {
      // Rises from 0 to 1 in the middle of the note and falls back towards 0, so that the notes
      // join without a click.
      const fade = Math.sin((Math.PI * index) / length);
      // A peak of 9000 stays within 16 bits, beyond which writeInt16LE throws.
      return Math.round(9000 * fade * Math.sin((2 * Math.PI * frequency * index) / RATE));
    }),
  );
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  // RIFF counts only what follows this field, so the first eight bytes are left out: 15,396 of
  // 15,404 for three notes.
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  for (const [index, sample] of samples.entries()) file.writeInt16LE(sample, 44 + index * 2);
  const sound = file.toString('base64');
  sounds.set(externalVoiceId, sound);
  return sound;
}
