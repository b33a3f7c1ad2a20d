import type { ButtonVariant } from '@vemora/ui';

interface MoveLook {
  button: ButtonVariant;
  /** What the confirmation says. */
  text: string;
  /** What it asks for besides. */
  asks?: 'closing time' | 'reason';
  confirm?: ButtonVariant;
}

const OTHER: MoveLook = { button: 'secondary', text: 'Confirm this change.' };

const MOVES = new Map<string, MoveLook>([
  [
    'publish',
    {
      button: 'primary',
      text: 'The vacancy appears on the public Careers page and can be shared. Its web address is fixed from now on.',
      asks: 'closing time',
    },
  ],
  ['resume', { ...OTHER, button: 'primary' }],
  [
    'pause',
    {
      button: 'secondary',
      text: 'The public page stays up and says applications are paused. No application is accepted until you resume.',
    },
  ],
  [
    'close',
    {
      button: 'danger',
      text: 'The public page shows a closed message and no application is accepted. Applications already received stay as they are.',
      asks: 'reason',
      confirm: 'danger',
    },
  ],
  [
    'reopen',
    {
      button: 'secondary',
      text: 'The vacancy returns to the public Careers page and takes applications again.',
      asks: 'closing time',
    },
  ],
  [
    'archive',
    {
      button: 'danger',
      text: 'The vacancy leaves the working lists. Its applications and history are kept. This cannot be undone.',
      confirm: 'danger',
    },
  ],
  [
    'extend-deadline',
    {
      button: 'secondary',
      text: 'Set the new closing time, or leave it empty for no closing date.',
      asks: 'closing time',
    },
  ],
]);

/** The service may offer moves that aren't known here. */
export const lookOf = (action: string): MoveLook => MOVES.get(action) ?? OTHER;
