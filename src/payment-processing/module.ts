import { orm } from '#src/core/store/orm.ts';
import { Terminal } from './shared/Terminal.ts';

orm.register(Terminal);
