/*
 * Defines two store actions for exports: one posts a request for a report, the other reads the
 * status of an export. Both share one root address, which is worked out once, while this module
 * loads. Their `makeApiParams` functions supply the method, the headers and, for the post, the
 * body.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import type { ActionParams } from '#src/core/rest/ApiResourceDefinition.ts';
import { toFormBody } from '#src/core/rest/queryString.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Values must be texts already, so callers convert numbers and dates themselves.
 */
type ExportRequest = Readonly<Record<string, string>>;

// The service expects this spelling of the header.
const NO_TOKEN = { 'X-CRSF-Token': '' };

/** Has the reports service export a whole list to a file. */
export const { createExport, readExportStatus } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          export: {
            url: 'exports/report',
            operations: [
              [
                'create',
                {
                  // The body is form text rather than JSON, so the content type has to say so;
                  // change both together.
                  makeApiParams: ([request]: [request: ExportRequest, params?: ActionParams]) => ({
                    httpMethod: 'post',
                    headers: {
                      'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8',
                      ...NO_TOKEN,
                    },
                    body: toFormBody(request),
                  }),
                },
              ],
            ],
          },
          exportStatus: {
            url: 'exports',
            operations: [
              [
                'read',
                {
                  // The id has no part in these parameters; the argument's type only states what a
                  // caller passes.
                  makeApiParams: (_args: [id: string, params?: ActionParams]) => ({
                    httpMethod: 'get',
                    headers: { 'Content-Type': '', ...NO_TOKEN },
                  }),
                },
              ],
            ],
          },
        },
        { rootUrl: `${serviceAt('REPORTS_URL')}/api`, adapter: 'raw' },
      ],
    ],
    'reports-api',
  ),
);
