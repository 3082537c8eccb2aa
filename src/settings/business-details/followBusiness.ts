import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { followTables } from '#src/core/graphql/followTables.ts';

// What a colleague changes in the settings applies in this window, too: a location that was added or closed is in every
// menu and filter, tips are asked for or not, and times and weeks appear in the business's new format.
followTables(['locations', 'sellingSettings'], () => readLocationList().catch(() => {}));
followTables(['businesses'], () => providerApi.readProvider().catch(() => {}));
