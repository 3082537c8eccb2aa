import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { saveIdleCarts } from './idleCarts.ts';

export const keepIdleCarts = everyMinute(saveIdleCarts);
