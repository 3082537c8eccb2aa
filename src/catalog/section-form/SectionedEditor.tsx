import type { ReactNode } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { __ } from '#src/catalog/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Layout } from '#src/design-system/page-layout/Layout.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { SectionMenu, type SectionNavigationProps, SectionTabs } from './SectionNavigation.tsx';

const { Header, Container } = Modal.FullScreen;

interface Frame {
  title: string;
  headerId?: string;
  onClose: () => void;
}

interface SectionedEditorProps<Key extends string> extends Frame, SectionNavigationProps<Key> {
  /** After a refused attempt, such as to show the section with the error. */
  onValidationError: (errors: Record<string, unknown>) => void;
  children: ReactNode;
}

/** The inside of a full-screen form whose sections show one at a time. It stands in a `FormBinding`. */
export function SectionedEditor<Key extends string>({
  title,
  headerId,
  onClose,
  onValidationError,
  children,
  ...navigation
}: SectionedEditorProps<Key>) {
  const isWide = useIsAboveBreakpoint('tablet');
  return (
    <>
      <Header
        id={headerId}
        title={title}
        onClose={onClose}
        suffix={<FormSubmitButton>{__('Save')}</FormSubmitButton>}
      />
      <Container css={{ paddingBlockStart: '200' }}>
        <Layout type="sidebarBefore" direction={isWide ? 'horizontal' : 'vertical'} rowGap="s">
          <Layout.Sidebar isSticky={isWide}>
            {isWide ? <SectionMenu {...navigation} /> : <SectionTabs {...navigation} />}
          </Layout.Sidebar>
          <Layout.Content>
            <FormBinding.Form
              {...FormStructure.getWrapperProps({ hasDivider: true, css: { paddingBlockEnd: '600' } })}
              onValidationError={onValidationError}
            >
              {children}
            </FormBinding.Form>
          </Layout.Content>
        </Layout>
      </Container>
    </>
  );
}

/** The same place, before the record is there. */
export function EditorWaiting({
  title,
  headerId,
  onClose,
  error,
  onRetry,
  children,
}: Frame & { error?: unknown; onRetry: () => void; children?: ReactNode }) {
  return (
    <>
      <Header id={headerId} title={title} onClose={onClose} />
      <Container>
        {error ? (
          <LoadFailure isWhole error={error} onRetry={onRetry} />
        ) : (
          <Flex direction="vertical" gap="400" aria-busy>
            {children ?? [48, 48, 120].map((height, row) => <Skeleton key={row} height={height} />)}
          </Flex>
        )}
      </Container>
    </>
  );
}
