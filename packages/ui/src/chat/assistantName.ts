/** What people call the assistant. */
export const ASSISTANT_NAME = 'Vemora';
