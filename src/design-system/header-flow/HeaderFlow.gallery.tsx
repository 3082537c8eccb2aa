/*
 * Examples of the two page headers, exported as an object that maps a title to a component without
 * props. Two of them show HeaderFlow with different sizes and backgrounds, and the last one
 * composes NavigationHeader from its parts.
 */
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { HeaderFlow } from './HeaderFlow.tsx';
import { NavigationHeader } from './NavigationHeader.tsx';

/**
 * Both HeaderFlow examples use these same elements. They can still look different, because the
 * texts read size and variant from the header that renders them.
 */
const texts = (
  <>
    <HeaderFlow.TextTitle label="Balayage with gloss, cut and a very long blow-dry" />
    <HeaderFlow.TextDescription label="3 h with Joana Costa" />
  </>
);

export default {
  Wide: () => (
    <HeaderFlow
      size="wide"
      background="pageFaded"
      prefix={
        <Button variant="secondary" icon={ArrowLeftIcon} isLabelHidden>
          Back
        </Button>
      }
      content={texts}
      suffix={<Button>Save</Button>}
    />
  ),
  // No variant is passed: "accent" is one of the loud backgrounds, so the texts switch to the
  // onLoud colour by themselves.
  Loud: () => (
    <HeaderFlow background="accent" content={texts} suffix={<Button variant="secondary">Edit</Button>} />
  ),
  'Head of a page': () => (
    <NavigationHeader>
      <NavigationHeader.Content>
        <NavigationHeader.Breadcrumbs>Reports</NavigationHeader.Breadcrumbs>
        <NavigationHeader.Title>
          <NavigationHeader.TitleText>Sales summary</NavigationHeader.TitleText>
          <Badge value={126} />
        </NavigationHeader.Title>
      </NavigationHeader.Content>
      <NavigationHeader.Suffix>
        <Button variant="secondary">Options</Button>
      </NavigationHeader.Suffix>
    </NavigationHeader>
  ),
};
