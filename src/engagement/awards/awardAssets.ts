/*
 * Turns the raw assets of an award into a titled, ordered list for display, and downloads single
 * pictures. One table of kinds decides which types are known, what they are called and in which
 * order they appear. A type that is missing from it is left out of the list. The titles are
 * functions, so they are translated when the list is built and not when the module loads.
 */
import { __ } from '#src/engagement/texts.ts';
import { AWARD_ASSET_TYPE } from '#src/engagement/wire.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';

/** The pictures of an award, as they are shown one after the other. */
export const AWARD_ASSET_KINDS = {
  certificate: { type: AWARD_ASSET_TYPE.CERTIFICATE, title: () => __('Certificate') },
  award: { type: AWARD_ASSET_TYPE.AWARD, title: () => __('Award badge') },
  'qr-code': { type: AWARD_ASSET_TYPE.QR_CODE, title: () => __('QR code') },
  'social-post': { type: AWARD_ASSET_TYPE.SOCIAL_POST, title: () => __('Social media post') },
  'social-story': { type: AWARD_ASSET_TYPE.SOCIAL_STORY, title: () => __('Social media story') },
} as const;

type AwardAssetKind = keyof typeof AWARD_ASSET_KINDS;

export interface AwardAsset {
  id: AwardAssetKind;
  title: string;
  url: string;
  type: string;
}

/**
 * Only the beginning is compared, so "ar-SA" and "ar_SA" both give "ar". Any other locale falls
 * back to "en".
 */
export const getAwardAssetLanguage = (locale = getCurrentLanguage()) =>
  locale.startsWith('ar') ? 'ar' : 'en';

/** In the order of the kinds. The business has one QR code, though the server sends one for each location. */
export const buildAwardAssetList = (
  assets: readonly { type: string; url: string }[] | null | undefined,
): AwardAsset[] =>
  Object.entries(AWARD_ASSET_KINDS).flatMap(([id, kind]) => {
    // Going through the kinds rather than the assets sets the order. Within one kind the server's
    // order stays.
    const ofKind = (assets ?? []).filter(({ type }) => type === kind.type);
    return (id === 'qr-code' ? ofKind.slice(0, 1) : ofKind).map(({ type, url }) => ({
      id: id as AwardAssetKind,
      title: kind.title(),
      url,
      type,
    }));
  });

export async function downloadAwardAsset(url: string): Promise<Blob> {
  // Keeps an existing query intact: "/a" becomes "/a?dl=1" and "/a?b=1" becomes "/a?b=1&dl=1".
  const address = `${url}${url.includes('?') ? '&' : '?'}dl=1`;
  const response = await fetch(address).catch((error: unknown) => {
    throw new Error('Network error while fetching asset', { cause: error });
  });
  // fetch rejects only when no answer comes, so an error status has to be turned into a failure
  // here, or the error page would be saved as a picture.
  if (!response.ok) throw new Error(`Failed to fetch asset: ${response.status} ${response.statusText}`);
  return response.blob();
}

export const blobToBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => {
      const text = String(reader.result);
      // The reader gives a data URL such as "data:text/plain;base64,c2Fsb24="; what follows the
      // first comma is the base64 text.
      resolve(text.slice(text.indexOf(',') + 1));
    };
    reader.onerror = () => reject(reader.error ?? new Error('The picture can’t be read'));
    reader.readAsDataURL(blob);
  });

/** Everywhere: where the browser can't share, the picture is saved. */
export const canShareAwardAssets = () => true;
