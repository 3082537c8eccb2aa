/*
 * Hands the theme presets and personalization variables to components deep in the builder without
 * passing them through each level. Without a provider above, both are empty.
 */
import { createContext } from 'react';
import { EMPTY_TEXT_VARIABLE_SET, type TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';
import type { ThemePreset } from './emailDocument.ts';

/** What the page around the builder provides. */
export const EmailBuilderContext = createContext<{
  themePresets: readonly ThemePreset[];
  personalizationVariables: TextVariableSet;
}>({ themePresets: [], personalizationVariables: EMPTY_TEXT_VARIABLE_SET });
EmailBuilderContext.displayName = 'EmailBuilderContext';
