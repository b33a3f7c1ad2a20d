import { serveSandbox } from './serveSandbox';

const { PORT = '4100', STATIC_DIR } = process.env;
const { address } = await serveSandbox({ port: Number(PORT), staticFolder: STATIC_DIR });
console.log(`The sandbox answers at ${address} (switches: ${address}/sandbox)`);
