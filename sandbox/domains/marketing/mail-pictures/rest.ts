// Everyone who opens a mail sees its pictures.
import { drawCrop, drawIcon, isMailIcon } from '#sandbox/engines/messages/mailPictures.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { drawPlaceholder, PICTURES_ROOT, PLACEHOLDER_PATH } from './placeholder.ts';

export default restDomain(
  {
    'GET /icons/:id': ({ params: { id } }) => {
      // Only known icons reach the drawing; any other id is answered with 404.
      if (!isMailIcon(id)) throw new Refusal(404, 'This icon doesn’t exist.');
      // The placeholder's route below is its full path with the root cut off, since the root is
      // already given to the domain.
      return drawIcon(id);
    },
    'GET /crops/:id': ({ tables, params }) => drawCrop(tables, tables.imageCrops.need(params.id)),
    [`GET ${PLACEHOLDER_PATH.slice(PICTURES_ROOT.length)}`]: drawPlaceholder,
  },
  PICTURES_ROOT,
);
