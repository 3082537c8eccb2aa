/*
 * Talks to the server about gallery icons, pictures and their crops. The table of resources yields
 * the request methods, and the functions below wrap them, so that callers deal in files, ids and
 * addresses instead of JSON:API documents. Storing a picture takes three requests that build on
 * one another, whereas a crop is created or read with one.
 */
import { type PresignedForm, uploadToPresignedUrl } from '#src/core/files/uploadWithPresign.ts';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { GALLERY_RESOURCE as TYPE } from '#src/marketing/wire.ts';

/**
 * Method names are made of operation and resource: `create` on `marketingCampaignCropConfig`
 * becomes `createMarketingCampaignCropConfig`. Renaming a key here therefore renames the method.
 */
export const marketingApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          marketingCampaignGalleryIcon: { url: 'marketing/icons', operations: ['read', 'list'] },
          marketingCampaignGalleryImage: {
            url: 'marketing/gallery-images',
            operations: [['list', { queryParams: ['selectedImageCropConfigId'] }], 'create', 'delete'],
          },
          marketingCampaignGalleryImagePresign: { url: 'gallery-image-presigns', operations: ['create'] },
          marketingCampaignCropConfig: {
            url: 'marketing/image-crop-configs',
            operations: ['create', 'read'],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'marketing-api',
  ),
);

/**
 * The JSON:API envelope for a new record, which has no id yet.
 */
const toRequest = (type: string, attributes: object) => ({ data: { type, attributes } });

async function getGalleryImagePresign({ name: filename }: File) {
  const { body } = await marketingApi.createMarketingCampaignGalleryImagePresign<{
    data: { attributes: PresignedForm & { key: string } };
  }>(toRequest(TYPE.PRESIGN, { filename }));
  // Holds both the form for the upload and the `key` under which the file is stored.
  return body.data.attributes;
}

/** Puts a file into the gallery and returns its record's id. */
export async function uploadGalleryImage(file: File, onProgress: (bytes: number) => void) {
  // The order is fixed: the form is needed for the upload, and the record points to the uploaded
  // file by `form.key`. If a step fails, the error goes to the caller and the later steps don't
  // happen, so a failed upload leaves no record.
  const form = await getGalleryImagePresign(file);
  await uploadToPresignedUrl(file, form, onProgress);
  const { body } = await marketingApi.createMarketingCampaignGalleryImage<{ data: { id: string } }>(
    toRequest(TYPE.IMAGE, { remotePath: form.key }),
  );
  return body.data.id;
}

interface CropConfig extends CropBox {
  /** The file's path in the storage. */
  remotePath: string;
  /** The gallery's image. */
  sortingId: string;
}

/**
 * Creating and reading a crop give the same shape.
 */
interface CropAnswer {
  data: { id: string; attributes: { url: string } };
}

/** Returns the id and the address of the part. */
export async function cropGalleryImage({ cropX, cropY, ...config }: CropConfig) {
  // A capital letter at the end of a name gets lost in the conversion.
  const attributes = { ...config, 'crop-x': cropX, 'crop-y': cropY };
  // `cropWidth` and `cropHeight` go along unchanged in `config`, as they don't end in a capital.
  const { body } = await marketingApi.createMarketingCampaignCropConfig<CropAnswer>(
    toRequest(TYPE.CROP, attributes),
  );
  return { id: body.data.id, url: body.data.attributes.url };
}

/**
 * Finds the address again when just the crop's id was kept, the one `cropGalleryImage` returned.
 */
export async function readCroppedUrl(id: string) {
  const { body } = await marketingApi.readMarketingCampaignCropConfig<CropAnswer>(id);
  return body.data.attributes.url;
}
