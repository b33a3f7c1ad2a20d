import { Card, Stack } from '@vemora/ui';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { NewNode } from '../editor/NewNode';
import { CatalogueHealth } from './CatalogueHealth';
import { ChannelPreview } from './ChannelPreview';

/** What is rarely needed, for the tree as a whole. The checks begin anew each time it opens. */
export const CatalogueTools = ({ open }: { open: boolean }) => (
  <>
    <KeptWhileHidden shown={open}>
      <Card>
        <Stack gap={3}>
          <NewNode />
        </Stack>
      </Card>
    </KeptWhileHidden>
    {open && (
      <>
        <CatalogueHealth />
        <ChannelPreview />
      </>
    )}
  </>
);
