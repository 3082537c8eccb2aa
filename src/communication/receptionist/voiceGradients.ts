import { RECEPTIONIST_AVATARS } from '#src/communication/wire.ts';
import type { ReceptionistVoice } from './agents.ts';

/** Each gradient runs from the upper corner to the lower one, in the light and the dark theme. */
const COLOURS: readonly (readonly [light: string, lightEnd: string, dark: string, darkEnd: string])[] = [
  ['#ffd6a5', '#ff8fab', '#b5651d', '#8f2d56'],
  ['#c7f9cc', '#57cc99', '#386641', '#1b4332'],
  ['#a9def9', '#5390d9', '#1d4e89', '#12355b'],
  ['#e0c3fc', '#8e7dff', '#5a3e9b', '#33236b'],
  ['#ffe5a0', '#f4a261', '#9c6615', '#7a3e0c'],
  ['#dee2e6', '#8d99ae', '#495057', '#2b2d42'],
  ['#ffc8b4', '#f25f5c', '#a4403d', '#6a1f1d'],
  ['#caffee', '#48bfe3', '#1f7a6d', '#155263'],
];

const GRADIENT_COUNT = COLOURS.length;

/** For `background`. It follows the theme automatically. */
export function gradientAt(index: number): string {
  const [light, lightEnd, dark, darkEnd] = COLOURS[index % COLOURS.length]!;
  return `linear-gradient(135deg, light-dark(${light}, ${dark}), light-dark(${lightEnd}, ${darkEnd}))`;
}

type Gender = 'female' | 'male';

/** Men's voices begin in the middle. */
export const getGradientSrc = (index: number, gender: Gender) =>
  gradientAt(index + (gender === 'male' ? GRADIENT_COUNT / 2 : 0));

type VoicesByGender = Record<Gender, readonly Pick<ReceptionistVoice, 'externalVoiceId'>[]>;

/** An unknown voice looks like the first one. */
export function getGradientSrcByVoiceId(voices: VoicesByGender, voiceId: string): string {
  for (const gender of ['female', 'male'] as const) {
    const index = voices[gender].findIndex(({ externalVoiceId }) => externalVoiceId === voiceId);
    if (index >= 0) return getGradientSrc(index, gender);
  }
  return getGradientSrc(0, 'female');
}

export const avatarGradient = (avatar: string) =>
  gradientAt(Math.max(0, (RECEPTIONIST_AVATARS as readonly string[]).indexOf(avatar)));

export const byGender = (voices: readonly ReceptionistVoice[] = []) => ({
  female: voices.filter(({ gender }) => gender === 'female'),
  male: voices.filter(({ gender }) => gender === 'male'),
});
