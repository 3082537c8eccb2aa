/*
 * Shows businesses as cards and moves on when one is chosen. A choice is recorded in the form, in
 * the address and in the history entry. The form is written first and the navigation comes last,
 * so the next step finds the id in the address and the name beside it without having to look it
 * up.
 */
import { __ } from '#src/accounts/texts.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * Ties the form hook to the shape below; the list has to be rendered inside a form with these
 * values.
 */
const Fields = FormBinding.of<RequestToJoinForm>();

/** State that the steps of a request share. */
export interface RequestToJoinForm {
  /**
   * `null` until a business is chosen. It may also be a number, so the list compares it as text,
   * and 7 matches '7'.
   */
  providerId: string | number | null;
  providerName: string;
  message: string;
}

interface Provider {
  id: string;
  name: string;
  city?: string | null;
}

const list = css({ display: 'grid', gap: '150' });
const row = css({ display: 'flex', alignItems: 'center', gap: '200', padding: '200' });
/**
 * The minimum width of 0 lets a long name break inside the row instead of pushing the arrow out of
 * it.
 */
const words = css({ flex: '1', minWidth: '0' });

/** Businesses to choose from. Each leads to the message, with its name in the history entry. */
export function RequestToJoinProviderList({ providers }: { providers: readonly Provider[] }) {
  const { values, setFieldValue } = Fields.useFormContext();

  async function choose({ id, name }: Provider) {
    // Both values are awaited before the address changes, so the form is up to date when the next
    // step appears.
    await setFieldValue('providerId', id);
    await setFieldValue('providerName', name);
    // Read at the moment of the choice, not during rendering, so the id is added to the current
    // address.
    const { pathname } = currentHistory().location;
    // Drops one trailing slash first: '/join/' with the id '7' gives '/join/7', not '/join//7'.
    // Encoding keeps a slash within an id from starting another segment.
    navigateTo(`${pathname.replace(/\/$/, '')}/${encodeURIComponent(id)}`, {
      userState: { providerName: name },
    });
  }
  return (
    <ul className={list} aria-label={__('Businesses')}>
      {providers.map((provider) => (
        <li key={provider.id}>
          <SelectableCard
            isSelected={String(values.providerId ?? '') === provider.id}
            qaType={`provider-${provider.id}`}
            onAction={() => choose(provider)}
          >
            <div className={row}>
              <IconThumbnail size="xl" icon={StorefrontIcon} variant="accentBackground" />
              <div className={words}>
                <Text font="body-m-semibold" overflow="break">
                  {provider.name}
                </Text>
                {provider.city && <Text color="neutralFaded">{provider.city}</Text>}
              </div>
              <ChevronRightIcon size="s" color="neutralFaded" />
            </div>
          </SelectableCard>
        </li>
      ))}
    </ul>
  );
}
