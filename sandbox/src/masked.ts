/** A contact as the service shows it: enough to recognise, too little to use. */
export function masked(contact: string): string {
  const [name = '', domain] = contact.split('@');
  return domain
    ? `${name.slice(0, 2)}•••@${domain}`
    : `${contact.slice(0, 6)}••••${contact.slice(-2)}`;
}
