import type { ReactNode } from 'react';
import type { AppSessionAnswer } from '../account/accountApi';

/** What every home of applicants is given. */
export interface ApplicantHomeProps {
  onOpenSecurity: () => void;
  onSignOut: () => void;
  /**
   * Receives the session that approval brings. False says that it couldn't be opened, which the homes of
   * delivery and collection partners tell; whatever it throws is told by all.
   */
  onApproved: (answer: Extract<AppSessionAnswer, { upgraded: true }>) => unknown;
  /** Stands above the applications. */
  header?: ReactNode;
  /** Called by the delivery partners' home whenever it has read the applications. */
  onApplicationsChecked?: () => void;
}
