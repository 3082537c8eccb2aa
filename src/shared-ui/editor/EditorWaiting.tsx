/*
 * Fills the editor's frame before there is a form: with grey placeholders while the record loads,
 * or with a failure message and a way to retry. It must be rendered inside `Editor`, because the
 * frame takes the title and the close action from its context.
 */
import type { ReactNode } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { EditorFrame } from './EditorFrame.tsx';

/**
 * The four pills are 351px wide without their gaps and don't shrink, so on a narrow screen the
 * last ones are cut off instead of wrapping or widening the page.
 */
const tabs = css({ display: 'flex', gap: '100', overflow: 'hidden' });
const menu = css({ display: 'grid', gap: '250', paddingBlock: '100', paddingInline: '150' });
const fields = css({ display: 'grid', gap: '300' });

interface EditorWaitingProps {
  /** The failure; without one, the record is still loading. */
  error?: unknown;
  /**
   * Required while loading too, though only the failure message uses it.
   */
  onRetry: () => unknown;
  /** A placeholder for the first fields, if the usual one doesn't fit. */
  children?: ReactNode;
}

/** The editor while its record is loading, with everything in its place already. */
export function EditorWaiting({ error, onRetry, children }: EditorWaitingProps) {
  // Tests for truthiness, so `null` and `false` also mean "still loading". The failed frame gets
  // no save button, menu or tabs, and leaves out their places.
  if (error)
    return (
      <EditorFrame>
        <LoadFailure isWhole error={error} onRetry={onRetry} />
      </EditorFrame>
    );
  // Menu and tabs are both passed, and the frame picks one by screen width. Their widths double as
  // React keys, so they must differ within a list; the field heights repeat 48, so those use the
  // row number.
  return (
    <EditorFrame
      save={
        <Button size="l" isDisabled>
          {__('Save')}
        </Button>
      }
      menu={
        <div className={menu}>
          {[96, 128, 80, 112].map((width) => (
            <Skeleton key={width} width={width} height={24} />
          ))}
        </div>
      }
      tabs={
        <div className={tabs}>
          {[76, 89, 98, 88].map((width) => (
            <Skeleton key={width} width={width} height={36} shape="rounded" css={{ flex: 'none' }} />
          ))}
        </div>
      }
    >
      <div className={fields} aria-busy>
        {children ?? (
          <>
            <Skeleton width={160} height={24} />
            {[48, 48, 120, 48].map((height, row) => (
              <Skeleton key={row} height={height} />
            ))}
          </>
        )}
      </div>
    </EditorFrame>
  );
}
