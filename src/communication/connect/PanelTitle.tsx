import { type ComponentProps, createContext, use } from 'react';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

/** Whether the list stands beside the panel. Then the page's title is the list's. */
export const BesideListContext = createContext(false);

/** The title of the main panel, and of the browser tab. Where the panel stands alone, it is the page's title, too. */
export const PanelTitle = (props: TextProps) => (
  <Text as={use(BesideListContext) ? 'h2' : 'h1'} font="body-m-semibold" data-names-tab {...props} />
);

/** A heading within the panel, one step below its title. */
export function PanelHeading(props: ComponentProps<'h2'>) {
  const Heading = use(BesideListContext) ? 'h3' : 'h2';
  return <Heading {...props} />;
}
