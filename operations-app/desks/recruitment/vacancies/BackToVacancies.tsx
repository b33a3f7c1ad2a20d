import { BackButton } from '../../../desk-kit/layout/BackButton';

export const BackToVacancies = ({ onPress }: { onPress: () => void }) => (
  <BackButton onPress={onPress}>Back to vacancies</BackButton>
);
