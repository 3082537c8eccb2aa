interface ImageVariant {
  imageUrl?: string | null;
  /** The size that the picture service makes: "square128". */
  className?: string;
  decode?: boolean;
}

/** The picture's address in another size; an empty text if the address isn't valid. */
export function withImageClass({ imageUrl, className, decode = false }: ImageVariant): string {
  if (!imageUrl || !URL.canParse(imageUrl)) return '';
  const url = new URL(imageUrl);
  if (className) url.searchParams.append('class', className);
  if (!decode && !url.searchParams.has('precrop')) return url.href;
  try {
    return decodeURIComponent(url.href);
  } catch {
    // The file's name contains a stray "%".
    return url.href;
  }
}

/** Settles once every picture has arrived or failed. */
export const preloadImages = (addresses: readonly string[]) =>
  Promise.all(
    addresses.map(
      (address) =>
        new Promise<Event>((resolve) => {
          const image = new Image();
          image.addEventListener('load', resolve);
          image.addEventListener('error', resolve);
          image.src = address;
        }),
    ),
  );
