// Written by scripts/texts.ts: everything this language says. In a build it comes with the code of each area.
export const first = Object.values(import.meta.glob('./*.json', { eager: true, import: 'default' }));
export const areas = {};
export const ahead = [];
