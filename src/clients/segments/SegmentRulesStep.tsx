/*
 * Wraps the rule builder in the editor's layout, with a title for creating or editing and any
 * children below the rules. The builder's props pass through unchanged.
 */
import type { ReactNode } from 'react';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { __, html__ } from '#src/clients/texts.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { EditorBody } from './editorParts.tsx';
import { RuleBuilder, type RuleBuilderProps } from './RuleBuilder.tsx';

interface SegmentRulesStepProps extends RuleBuilderProps {
  mode?: 'create' | 'edit';
  children?: ReactNode;
}

export function SegmentRulesStep({ mode = 'create', children, ...builder }: SegmentRulesStepProps) {
  // Without a help link the <a> part renders as nothing, so the description ends after its first
  // sentence.
  const help = HELP_CENTER_LINKS.CLIENT_SEGMENTS;
  return (
    <EditorBody
      title={mode === 'edit' ? __('Edit custom segment') : __('Create custom segment')}
      description={html__(
        'Set rules to automatically group clients based on their behavior and activity. <a>Learn more</a>',
        null,
        help ? linkTag(help) : { a: () => null },
      )}
    >
      <RuleBuilder {...builder} />
      {children}
    </EditorBody>
  );
}
