// jsdom has no URLPattern.
import { URLPattern } from 'node:url';

Object.assign(globalThis, { URLPattern });
