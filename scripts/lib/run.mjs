import { spawn } from 'node:child_process';

/**
 * Runs a command and gives its exit code and, unless it is shown as it comes, its output.
 * @param {string} command
 * @param {string[]} parameters
 * @param {{ cwd?: string, env?: Record<string, string>, show?: boolean, signal?: AbortSignal }} options
 */
export function run(command, parameters, { cwd, env, show = false, signal } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, parameters, {
      cwd,
      env: { ...process.env, ...env },
      stdio: show ? ['ignore', 'inherit', 'inherit'] : ['ignore', 'pipe', 'pipe'],
      detached: true,
    });
    let output = '';
    child.stdout?.on('data', (text) => {
      output += text;
    });
    child.stderr?.on('data', (text) => {
      output += text;
    });
    const stop = () => {
      try {
        process.kill(-child.pid, 'SIGTERM');
      } catch {
        // It has ended by itself.
      }
    };
    // In a process group of its own, the command doesn't hear the terminal's Ctrl+C.
    const interrupted = () => {
      stop();
      process.exitCode = 130;
    };
    const settle = (result) => {
      signal?.removeEventListener('abort', stop);
      process.off('SIGINT', interrupted);
      process.off('SIGTERM', interrupted);
      resolve(result);
    };
    signal?.addEventListener('abort', stop, { once: true });
    process.on('SIGINT', interrupted);
    process.on('SIGTERM', interrupted);
    child.on('error', (error) => settle({ code: 1, output: `${command}: ${error.message}` }));
    child.on('close', (code) => settle({ code: code ?? 1, output }));
  });
}
