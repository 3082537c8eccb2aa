/*
 * Signs uploads of portfolio pictures and draws a picture cut to its chosen part. A signature is
 * given after the right and the location are checked, and is bound to a largest size and to the
 * location's upload purpose.
 */
import { uploadPurposeOf } from '#sandbox/domains/marketing/online-profiles/profiles.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { json } from '#sandbox/http/answers.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { drawing, readWebPicture } from '#sandbox/storage/pictures.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { PORTFOLIO_MAX_FILE_SIZE } from '#src/marketing/wire.ts';

function sign(visit: RestRequest) {
  visit.demand('ONLINE_BOOKING');
  // Object turns a missing body into an empty object, so reading the field doesn't throw and the
  // location check gets undefined.
  const { locationId } = Object(visit.body) as { locationId?: string };
  const { id } = visibleLocation(visit, locationId);
  const { url, key, policy } = presign(visit, PORTFOLIO_MAX_FILE_SIZE, uploadPurposeOf(id));
  return json({ url, fields: { key, policy } });
}

export default restDomain(
  {
    // The older services have "api" both in their address and in their paths.
    'POST /api/api/upload_signatures': sign,

    /** The sandbox has no picture service: a drawing frames the part that was chosen. */
    'GET /portfolio-images/:id': ({ tables, params }) => {
      const { id, crop } = tables.portfolioImages.need(params.id);
      const bytes = tables.files.need(id).bytes!;
      const { type, width, height } = readWebPicture(bytes)!;
      // The four numbers are the left edge, top edge, width and height of the frame. Without a
      // crop it covers the whole picture, whose bytes are embedded in the drawing.
      return drawing(
        crop ? [crop.cropX, crop.cropY, crop.cropWidth, crop.cropHeight] : [0, 0, width, height],
        `<image href="data:${type};base64,${bytes.toString('base64')}"/>`,
      );
    },
  },
  '',
);
