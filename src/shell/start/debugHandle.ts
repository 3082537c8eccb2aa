import { formatters } from '#src/core/entities/requestFormatters.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { settings } from '#src/core/startup/settings.ts';
import { orm } from '#src/core/store/orm.ts';
import { store } from '#src/core/store/store.ts';

/** For the browser's console, with `DEBUG_MODE` only. */
export const quorvelPartner = { orm, store, env: settings, formatters, redirectTo, navigateTo };
