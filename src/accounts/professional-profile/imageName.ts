/*
 * Puts a picture's number into the translated label, so 3 reads "Image 3" in English.
 */
import { __ } from '#src/accounts/texts.ts';

export const imageName = (number: number) => __('Image %{number}', { number });
