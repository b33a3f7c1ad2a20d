import { Card, Section } from '@vemora/ui';
import { RawAnswer, type RawRead } from '../../../desk-kit/tools/RawAnswer';

interface Props {
  title?: string;
  read: RawRead;
  /** Heads the failure. */
  failed: string;
}

export const AnswerCard = ({ title, ...answer }: Props) => (
  <Card>
    <Section title={title}>
      <RawAnswer {...answer} />
    </Section>
  </Card>
);
