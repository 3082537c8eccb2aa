/*
 * Offers file picking, a CSV export and an avatar without a picture to try by hand. Each pick goes
 * through `validateImageFiles`, and its result replaces the last one, so files don't add up over
 * several picks.
 */
import { useState } from 'react';
import { ACCEPTED_TYPES } from '#src/core/files/acceptedTypes.ts';
import { exportFile } from '#src/core/files/exportFile.ts';
import { validateImageFiles } from '#src/core/files/validateImageFiles.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { LocationAvatar } from './LocationAvatar.tsx';

function ThreePhotos() {
  // Validating an empty list gives the state its shape before the first pick.
  const [{ files, errors }, setPicked] = useState(() => validateImageFiles<File>([]));
  return (
    <>
      <input
        type="file"
        multiple
        accept={ACCEPTED_TYPES}
        aria-label="Photos"
        onChange={({ target }) => setPicked(validateImageFiles(target.files ?? [], { limit: 3 }))}
      />
      <ul aria-label="Accepted">
        {files.map(({ name }) => (
          <li key={name}>{name}</li>
        ))}
      </ul>
      <output>{errors.join(' ')}</output>
    </>
  );
}

export default {
  'Three photos at most': ThreePhotos,
  // The content is a header and one row, each ended by a line break.
  Export: () => (
    <Button onAction={() => exportFile('Name,Visits\nHelen,12\n', { contentType: 'text/csv' })}>
      Export
    </Button>
  ),
  'A location without a picture': () => <LocationAvatar />,
};
