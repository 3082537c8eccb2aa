import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface Detail {
  header: string;
  description?: string;
  qaType?: string;
}

interface LegalEntityDetailsListProps {
  details: readonly Detail[];
  sectionQaType?: string;
  /** Each takes the whole width. */
  noColspan?: boolean;
}

/** What is known of a legal entity, to read. What is empty is left out. */
export function LegalEntityDetailsList({ details, sectionQaType, noColspan }: LegalEntityDetailsListProps) {
  const isMobile = useIsMobile();
  return (
    <DescriptionList>
      {details
        .filter(({ header, description }) => header && description)
        .map(({ header, description, qaType }) => (
          <DescriptionList.Item
            // Two directors have the same header.
            key={`${header} ${description}`}
            colspan={isMobile || noColspan ? 12 : 6}
            qaType={sectionQaType}
          >
            <DescriptionList.Item.Title qaType={qaType}>{header}</DescriptionList.Item.Title>
            <DescriptionList.Item.Description qaType={qaType && `${qaType}-description`}>
              <bdi>{description}</bdi>
            </DescriptionList.Item.Description>
          </DescriptionList.Item>
        ))}
    </DescriptionList>
  );
}
