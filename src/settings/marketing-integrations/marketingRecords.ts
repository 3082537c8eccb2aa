import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { TrackingProvider } from './wire.ts';

/** Whether Google leads people to the business's online booking. A single record. */
export interface ReserveWithGoogleSettings {
  id: string;
  optedOutFromGoogle: boolean;
}
export const ReserveWithGoogleSettings = new ApiModel<ReserveWithGoogleSettings>({
  modelName: 'ReserveWithGoogleSettings',
  jsonApiType: 'reserve-with-google-settings',
});

/** Counts the visitors of the business's public pages. */
export interface TrackingCode {
  id: string;
  trackingProvider: TrackingProvider;
  /** Nothing while it is off. */
  trackingId: string | null;
}
export const TrackingCode = new ApiModel<TrackingCode>({
  modelName: 'TrackingCode',
  jsonApiType: 'tracking-codes',
});

orm.register(ReserveWithGoogleSettings, TrackingCode);

export const reserveWithGoogleSelectors = wrapSelectors({
  getStatus: (session) => session.first(ReserveWithGoogleSettings),
});

export const trackingCodeSelectors = wrapSelectors({
  getTrackingCodeDict: (session): Readonly<Partial<Record<TrackingProvider, TrackingCode>>> =>
    Object.fromEntries(session.all(TrackingCode).map((code) => [code.trackingProvider, code])),
});
