// Written by scripts/texts.ts: everything this language says, in one chunk.
export default import.meta.glob('./*.json', { eager: true, import: 'default' });
