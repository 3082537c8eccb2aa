import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';

/** Opens a port on this machine, the wished one if it is free. Gives its origin. */
export function listen(server: Server, port: number): Promise<string> {
  return new Promise((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE' && port) resolve(listen(server, 0));
      else reject(error);
    });
    server.listen(port, '127.0.0.1', () =>
      resolve(`http://127.0.0.1:${(server.address() as AddressInfo).port}`),
    );
  });
}
