import { type ComponentProps, createContext, use } from 'react';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

/** Whether the list, whose title is the page's, stands beside the panel. */
export const BesideListContext = createContext(false);

/** What the main panel shows. Where it stands alone, the whole page is called so. */
export const PanelTitle = (props: TextProps) => (
  <Text as={use(BesideListContext) ? 'h2' : 'h1'} font="body-m-semibold" {...props} />
);

/** A heading within the panel, one step below its title. */
export function PanelHeading(props: ComponentProps<'h2'>) {
  const Heading = use(BesideListContext) ? 'h3' : 'h2';
  return <Heading {...props} />;
}
