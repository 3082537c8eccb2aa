import { useState } from 'react';
import {
  type AnnouncementDefinition,
  announcementRegistry,
  defaultAnnouncementDefinition,
} from '#src/core/notices/announcementRegistry.ts';

type Eligibility = Readonly<Record<string, boolean>>;
type Definitions = Readonly<Record<string, AnnouncementDefinition>>;

/** The first announcement in the server's order that has a view and is meant for this person. */
export function chooseAnnouncement(
  names: readonly string[],
  eligibility: Eligibility,
  definitions: Definitions,
) {
  for (const name of names) {
    const component = announcementRegistry.get(name);
    const isEligible = eligibility[name];
    const definition = isEligible === undefined ? defaultAnnouncementDefinition(name) : definitions[name];
    if (component && definition && isEligible !== false) return { component, definition };
  }
  return null;
}

/** Once chosen, an announcement stays until nothing is pending. */
export function useEligibleAnnouncement(
  names: readonly string[] | undefined,
  eligibility: Eligibility,
  definitions: Definitions,
) {
  const [chosen, setChosen] = useState<ReturnType<typeof chooseAnnouncement>>(null);
  const next = names?.length ? (chosen ?? chooseAnnouncement(names, eligibility, definitions)) : null;
  if (next !== chosen) setChosen(next);
  return next;
}
