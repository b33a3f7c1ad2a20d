import { heldAnswer } from '../../packages/ui/src/testing/heldAnswer';

/** Stands in for the network: every request is answered by the function that a test gives. */
export const transport = jest.fn<Promise<Response>, [address: string, request: RequestInit]>();

const realFetch = global.fetch;
beforeEach(() => {
  transport.mockReset();
  global.fetch = transport as unknown as typeof fetch;
});
afterEach(() => {
  global.fetch = realFetch;
});

/** An answer of the service; a text is sent as it stands, anything else as JSON. */
export const answer = (status: number, body: unknown = ''): Response =>
  ({
    status,
    ok: status >= 200 && status < 300,
    text: async () => (typeof body === 'string' ? body : JSON.stringify(body)),
  }) as Response;

/** An answer that comes when the test says so. */
export function holdNextAnswer() {
  const { answer, give } = heldAnswer<Response>();
  transport.mockReturnValueOnce(answer);
  return give;
}

/** Every request so far, as "METHOD address". */
export const requests = () =>
  transport.mock.calls.map(([address, { method = 'GET' }]) => `${method} ${address}`);
