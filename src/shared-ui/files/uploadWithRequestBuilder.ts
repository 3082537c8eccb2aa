import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';

type Arguments<Payload> = Parameters<typeof uploadWithPresign<Payload>>;

/** `uploadWithPresign` with the builder as its first argument, so that a feature can bind it once. */
export const uploadWithRequestBuilder = <Payload>(
  builder: Arguments<Payload>[1],
  files: Iterable<File>,
  callbacks?: Arguments<Payload>[2],
) => uploadWithPresign(files, builder, callbacks);
