import { Button, openFoundAddress, Row } from '@vemora/ui';
import type { ReactNode } from 'react';
import { resolveApiUrl } from '../../core/client';
import type { FailureWords } from '../outcome/failureWords';
import { Outcome } from '../outcome/Outcome';
import { useWrite } from '../write/useWrite';

interface Props {
  of: readonly { id: string; kind: 'Photo' | 'Video' }[];
  /** Where a file is stored, which the service may have to be asked for. */
  find: (id: string) => Promise<{ url: string }>;
  failed: FailureWords<string>;
  /** Stands before the buttons, such as the first photo. */
  children?: ReactNode;
}

/** The photos and videos of a record, which open outside of the application. */
export function FileButtons({ of: files, find, failed, children }: Props) {
  const file = useWrite({
    send: (id: string) => openFoundAddress(async () => resolveApiUrl((await find(id)).url)),
    done: null,
    failed,
  });
  if (!files.length) return null;
  return (
    <>
      <Row wrap gap={2}>
        {children}
        {files.map(({ id, kind }, place) => (
          <Button
            key={id}
            variant="secondary"
            size="sm"
            disabled={file.busy}
            onPress={() => file.run(id)}
          >
            {`${kind} ${place + 1}`}
          </Button>
        ))}
      </Row>
      <Outcome of={file} />
    </>
  );
}
