import { createServer } from 'node:net';

/** The wanted port, or any free one where something else already listens there. */
export const freePort = (wanted = 0) =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(freePort(0)));
    probe.listen(wanted, '127.0.0.1', () => {
      const { port } = probe.address();
      probe.close(() => resolve(port));
    });
  });
