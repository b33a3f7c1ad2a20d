import { Button, Row } from '@vemora/ui';
import type { AgentPage } from './useAgentPage';

interface Props {
  page: AgentPage;
  /** Where the next page begins; nothing on the last one. */
  next?: string | null;
}

export const PageControls = ({ page, next }: Props) =>
  page.after || next ? (
    <Row wrap gap={2}>
      {next ? (
        <Button variant="secondary" onPress={() => page.goTo(next)}>
          Next page
        </Button>
      ) : null}
      {page.after ? (
        <Button variant="secondary" onPress={() => page.goTo('')}>
          First page
        </Button>
      ) : null}
    </Row>
  ) : null;
