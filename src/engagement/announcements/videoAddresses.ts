import { ONBOARDING_CHECKLIST_PATHS } from '#src/engagement/paths.ts';

export const { VIDEO_SEGMENT } = ONBOARDING_CHECKLIST_PATHS;

/** Where closing the video leads: the path up to the video's part. */
export const pathWithoutVideo = (pathname: string) =>
  pathname.replace(new RegExp(`/${VIDEO_SEGMENT}(?=/|$).*`), '') || '/';

/** How the site that hosts the video shall play it. */
export function withVideoOptions(url: string, options: Record<string, number>) {
  const address = new URL(url, 'https://video.invalid');
  for (const [name, value] of Object.entries(options)) address.searchParams.set(name, String(value));
  return address.href;
}
