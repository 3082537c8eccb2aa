/*
 * Shows an address form on the twelve-column grid, with spans that change with the width of the
 * window.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { GridLayout } from './GridLayout.tsx';

const tile = css({ padding: '150', borderRadius: 'm', background: 'background.neutralFaded' });

/**
 * The spans of a row add up to 12: 6 + 6 for the names, 8 + 4 for city and ZIP, or 9 + 3 from 1024
 * px. The address has no span and fills its row.
 */
export default {
  'Twelve columns': () => (
    <GridLayout columnGap={24} rowGap={16}>
      <GridLayout.Item colspan={6} colspanMobile={12}>
        <Text className={tile}>First name</Text>
      </GridLayout.Item>
      <GridLayout.Item colspan={6} colspanMobile={12}>
        <Text className={tile}>Last name</Text>
      </GridLayout.Item>
      <Text className={tile}>Address</Text>
      <GridLayout.Item colspan={8} colspanDesktop={9}>
        <Text className={tile}>City</Text>
      </GridLayout.Item>
      <GridLayout.Item colspan={4} colspanDesktop={3}>
        <Text className={tile}>ZIP</Text>
      </GridLayout.Item>
    </GridLayout>
  ),
};
