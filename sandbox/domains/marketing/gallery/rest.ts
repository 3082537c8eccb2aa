/*
 * Answers the REST calls for pictures in marketing mails: icons from a fixed list, the gallery
 * images of a workspace, and crops cut from uploaded files. Each handler demands its permission
 * before it reads or changes anything, then wraps what it found as a JSON:API resource. A new
 * picture takes several calls in order: a presign, the upload itself, then a post of its
 * remotePath, which makes a gallery image or a crop. Images and crops are tied by fileId alone, so
 * a crop needs no gallery image.
 */
import { isMailIcon, MAIL_ICON_IDS, pictureIn } from '#sandbox/engines/messages/mailPictures.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { GalleryImage, ImageCrop } from '#sandbox/model/gallery.ts';
import { readPicture } from '#sandbox/storage/pictures.ts';
import { fileAddress, presign, uploadedFile } from '#sandbox/storage/storage.ts';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import { GALLERY_RESOURCE as TYPE } from '#src/marketing/wire.ts';

/**
 * Given to both presign and uploadedFile, so that an upload is looked up under the purpose it was
 * presigned for.
 */
const PURPOSE = 'mail-picture';

/** It serves both the automated messages and the campaigns. */
const demandGallery = ({ demand }: Visit) => demand('NOTIFICATIONS', 'MARKETING');

function iconResource({ addressOf }: Visit, id: string) {
  const { path, width, height } = pictureIn({ iconId: id, imageId: null });
  return resource(TYPE.ICON, { id, iconUrl: addressOf(path), width, height });
}

/**
 * Only images of the file that the selected crop was cut from carry its id; without a selection,
 * as after an upload, the field is null.
 */
const imageResource = (visit: Visit, { id, fileId }: GalleryImage, selected?: ImageCrop) =>
  resource(TYPE.IMAGE, {
    id,
    galleryImageId: id,
    remotePath: fileId,
    url: fileAddress(visit, fileId),
    imageCropConfigId: selected?.fileId === fileId ? selected.id : null,
    deleted: false,
  });

/**
 * Here pictureIn gets the id of the crop as imageId, not that of a gallery image. Whatever else
 * the crop holds goes into the answer, so a field added to it is sent too.
 */
const cropResource = ({ addressOf }: Visit, { id, fileId, ...box }: ImageCrop) =>
  resource(TYPE.CROP, {
    id,
    remotePath: fileId,
    url: addressOf(pictureIn({ imageId: id, iconId: null }).path),
    ...box,
  });

/** The crop in whole pixels of the original picture, at least one in each direction. */
function readBox(sent: Partial<CropBox>, size: { width: number; height: number }): CropBox {
  // A missing, fractional or non-numeric figure becomes -1, which the checks below refuse both as
  // a position and as a size.
  const whole = (figure: unknown) => (Number.isSafeInteger(figure) ? Number(figure) : -1);
  const box = {
    cropX: whole(sent.cropX),
    cropY: whole(sent.cropY),
    cropWidth: whole(sent.cropWidth),
    cropHeight: whole(sent.cropHeight),
  };
  // The box has to fit one orientation as a whole. With a stored size of 4000 by 3000, a box of
  // 3000 by 4000 from 0, 0 fails upright but passes turned; one of 3500 by 3500 fails both.
  const [right, bottom] = [box.cropX + box.cropWidth, box.cropY + box.cropHeight];
  // A phone's photo may be stored sideways: the browser turns it before it is cropped.
  const isInside =
    (right <= size.width && bottom <= size.height) || (right <= size.height && bottom <= size.width);
  // Whichever figure is off, the refusal names cropWidth.
  if (!isInside || Math.min(box.cropX, box.cropY) < 0 || Math.min(box.cropWidth, box.cropHeight) < 1)
    throw refusedForm([{ code: 'invalid', field: 'cropWidth' }]);
  return box;
}

export default restDomain({
  'GET /marketing/icons': (visit) => {
    demandGallery(visit);
    return jsonApi(MAIL_ICON_IDS.map((id) => iconResource(visit, id)));
  },

  'GET /marketing/icons/:id': (visit) => {
    demandGallery(visit);
    const { id } = visit.params;
    if (!isMailIcon(id)) throw new Refusal(404, 'This icon doesn’t exist.');
    return jsonApi(iconResource(visit, id));
  },

  'GET /marketing/gallery-images': (visit) => {
    demandGallery(visit);
    const { tables, workspace, query } = visit;
    const selected = tables.imageCrops.get(query.get('selectedImageCropConfigId'));
    return jsonApi(
      tables.galleryImagesOf(workspace.id).map((image) => imageResource(visit, image, selected)),
    );
  },

  'POST /gallery-image-presigns': (visit) => {
    demandGallery(visit);
    return jsonApi(resource(TYPE.PRESIGN, presign(visit, undefined, PURPOSE)));
  },

  'POST /marketing/gallery-images': (visit) => {
    demandGallery(visit);
    const { tables, workspace, body } = visit;
    const { remotePath } = attributesOf<{ remotePath: string }>(body);
    const { id: fileId, bytes } = uploadedFile(visit, remotePath, PURPOSE);
    if (!readPicture(bytes)) throw refusedForm([{ code: 'invalid', field: 'remotePath' }]);
    const { id: businessId } = workspace;
    // A file that is already in this gallery keeps its image and id, so posting the same
    // remotePath again makes no second image.
    const known = tables.galleryImagesOf(businessId).find((image) => image.fileId === fileId);
    const image = known ?? { id: tables.galleryImages.newId(businessId), businessId, fileId };
    return jsonApi(imageResource(visit, tables.galleryImages.add(image)));
  },

  /** Mails that show a part of it keep that. */
  'DELETE /marketing/gallery-images/:id': (visit) => {
    demandGallery(visit);
    const { tables, own, params } = visit;
    tables.galleryImages.remove(own(tables.galleryImages, params.id).id);
    return noContent();
  },

  'POST /marketing/image-crop-configs': (visit: RestRequest) => {
    demandGallery(visit);
    const { tables, workspace, body } = visit;
    const { remotePath, ...sent } = attributesOf<CropBox & { remotePath: string }>(body);
    const { id: fileId, bytes } = uploadedFile(visit, remotePath, PURPOSE);
    // Bytes that can’t be read as a picture count as 0 by 0, where no box of at least one pixel
    // fits, so readBox refuses them.
    const box = readBox(sent, readPicture(bytes) ?? { width: 0, height: 0 });
    const { id: businessId } = workspace;
    const crop = { id: tables.imageCrops.newId(businessId), businessId, fileId, ...box };
    return jsonApi(cropResource(visit, tables.imageCrops.add(crop)));
  },

  'GET /marketing/image-crop-configs/:id': (visit) => {
    demandGallery(visit);
    return jsonApi(cropResource(visit, visit.own(visit.tables.imageCrops, visit.params.id)));
  },
});
