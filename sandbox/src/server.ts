/*
 * Starts the sandbox with settings from the environment, keeps sign-ins only when a file is named,
 * and logs the address.
 */
import { keepSignIns } from './keptSignIns';
import { serveSandbox } from './serveSandbox';

const { PORT = '4100', STATIC_DIR, SIGN_INS_FILE } = process.env;
const { address, sandbox } = await serveSandbox({ port: Number(PORT), staticFolder: STATIC_DIR });
if (SIGN_INS_FILE) keepSignIns(sandbox.world, SIGN_INS_FILE);
console.log(`The sandbox answers at ${address} (switches: ${address}/sandbox)`);
