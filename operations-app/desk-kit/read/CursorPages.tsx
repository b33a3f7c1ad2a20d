import { Button, Row } from '@vemora/ui';

interface Props {
  /** Where this page begins; the first one without. */
  after?: string;
  next?: string | null;
  /** What the button to the next page says. */
  more: string;
  goTo: (after: string | undefined) => void;
}

/** The way through a list that the service only reads forwards. */
export const CursorPages = ({ after, next, more, goTo }: Props) =>
  after || next ? (
    <Row wrap gap={2}>
      {after ? (
        <Button variant="secondary" size="sm" onPress={() => goTo(undefined)}>
          First page
        </Button>
      ) : null}
      {next ? (
        <Button repeats variant="secondary" size="sm" onPress={() => goTo(next)}>
          {more}
        </Button>
      ) : null}
    </Row>
  ) : null;
