import { ApiModel } from '#src/core/store/ApiModel.ts';

/** An announcement from the platform to every business. */
export interface Alert {
  id: string;
  title: string;
  description: string;
  /** Any web address, or a page of the application. */
  link: string | null;
  buttonLabel: string | null;
  imageCdnUrl: string | null;
  openNewWindow: boolean;
  createdAt: string;
  readAt: string | null;
}

/** The number of unread alerts. Only the first row counts. */
export interface AlertContext {
  id: string;
  count: number;
}

export const Alert = new ApiModel<Alert>({ modelName: 'Alert', jsonApiType: 'alerts' });
export const AlertContext = new ApiModel<AlertContext>({
  modelName: 'AlertContext',
  jsonApiType: 'alert-contexts',
});
