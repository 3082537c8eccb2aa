import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { RatingInput } from '#src/design-system/rating/RatingInput.tsx';
import { __ } from '#src/settings/texts.ts';

interface ReviewTriggerSectionProps {
  minRating: number;
  setMinRating: (minRating: number) => void;
  /** Props for pages whose sections appear one after the other. */
  getOrderedAppearSequenceItemProps?: (key: 'REVIEW_TRIGGER') => object;
}

/** The rating from which a client is asked to tell others. */
export const ReviewTriggerSection = ({
  minRating,
  setMinRating,
  getOrderedAppearSequenceItemProps,
}: ReviewTriggerSectionProps) => (
  <FormStructure.Section {...getOrderedAppearSequenceItemProps?.('REVIEW_TRIGGER')}>
    <FormStructure.Section.Header
      size="s"
      title={__('Minimum rating')}
      description={__('Clients who give you fewer stars won’t be asked.')}
    />
    <FormStructure.Section.Body>
      <RatingInput label={__('Minimum rating')} value={minRating} onChange={setMinRating} />
    </FormStructure.Section.Body>
  </FormStructure.Section>
);
