/*
 * Announces a finished upload to screen readers; `postFile` calls it on success.
 */
import { tellScreenReader } from '#src/core/notices/screenReader.ts';
import { __ } from '#src/core/texts.ts';

export const tellUploaded = () => tellScreenReader(__('The file has been uploaded.'));
