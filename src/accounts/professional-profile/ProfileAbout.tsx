/*
 * Lists the blocks that `aboutBlocks` derives from the loaded profile, each with a link to the
 * wizard step that edits it. A block without content is kept, with a placeholder and "Add" instead
 * of "Edit", so that people can see what is still to fill in.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { aboutBlocks, ProfileBlock } from './profileBlocks.tsx';
import { useProfile } from './ProfileContext.tsx';

export function ProfileAbout() {
  return aboutBlocks(useProfile()).map(({ step, title, content }) => (
    <ProfileBlock
      key={step}
      title={title}
      action={
        <Link
          text={content ? __('Edit') : __('Add')}
          aria-label={content ? __('Edit: %{name}', { name: title }) : __('Add: %{name}', { name: title })}
          linkTo={`${ACCOUNT_ROUTES.BASICS_WIZARD}/${step}`}
        />
      }
    >
      {content || <Text color="neutralFaded">{__('Nothing here yet')}</Text>}
    </ProfileBlock>
  ));
}
