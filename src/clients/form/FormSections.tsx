import { type ComponentType, use, useEffect, useRef, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { AdditionalInfoFields } from './AdditionalInfoFields.tsx';
import { AddressList, EmergencyContactList } from './contactLists.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import { FORM_SECTIONS, type FormSection } from './formSectionList.ts';
import { FormSectionTabs } from './FormSectionTabs.tsx';
import { NotificationFields } from './NotificationFields.tsx';
import { ProfileFields } from './ProfileFields.tsx';

const { Section } = FormStructure;

const FIELDS: Record<FormSection['key'], ComponentType> = {
  profile: ProfileFields,
  'additional-info': AdditionalInfoFields,
  addresses: AddressList,
  'emergency-contacts': EmergencyContactList,
  notifications: NotificationFields,
};

const CONTACT_SECTIONS: readonly FormSection['key'][] = ['addresses', 'emergency-contacts'];

/** The band below the tabs: the section that passes through it is the one being read. */
const READING_LINE = '-25% 0px -74% 0px';

/** All sections on one page, under tabs that lead to them and follow the scrolling. */
export function FormSections() {
  const { hidden } = use(ClientFormContext);
  const [activeKey, setActiveKey] = useState<FormSection['key']>('profile');
  const page = useRef<HTMLDivElement>(null);
  const isJumping = useRef(false);

  useEffect(() => {
    const observer = new IntersectionObserver(
      (entries) => {
        const read = entries.findLast(({ isIntersecting }) => isIntersecting)?.target as
          | HTMLElement
          | undefined;
        if (read && !isJumping.current) setActiveKey(read.dataset.section as FormSection['key']);
      },
      { rootMargin: READING_LINE },
    );
    for (const section of page.current!.querySelectorAll('[data-section]')) observer.observe(section);
    return () => observer.disconnect();
  }, []);

  function jumpTo(key: FormSection['key']) {
    setActiveKey(key);
    // The last sections are too short to reach the line.
    isJumping.current = true;
    page.current?.querySelector(`[data-section="${key}"]`)?.scrollIntoView({ block: 'start' });
    setTimeout(() => (isJumping.current = false), 200);
  }

  return (
    <>
      <Modal.FullScreen.StickySection css={{ paddingBlock: '150', marginBlockEnd: '200' }}>
        <FormSectionTabs activeSectionKey={activeKey} onSelect={jumpTo} />
      </Modal.FullScreen.StickySection>
      <FormBinding.FormError css={{ marginBlockEnd: '300' }} />
      <div ref={page} {...FormStructure.getWrapperProps({ hasDivider: true })}>
        {FORM_SECTIONS.map(({ key, title, description }) => {
          const Fields = FIELDS[key];
          return (
            <Section key={key} data-section={key} css={{ scrollMarginBlockStart: '[72px]' }}>
              <Section.Header title={title()} description={description()} />
              <Section.Body>
                {hidden.contact && CONTACT_SECTIONS.includes(key) ? (
                  <Callout description={__('Your permissions don’t let you see or change these.')} />
                ) : (
                  <Fields />
                )}
              </Section.Body>
            </Section>
          );
        })}
      </div>
    </>
  );
}
