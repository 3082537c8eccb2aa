// Runs a command of this project on any machine that has Node 20 or newer: brings the Node it needs,
// installs what is missing, then hands over to scripts/<command>.ts.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';

const NEEDED = 26;
const root = dirname(dirname(fileURLToPath(import.meta.url)));
const tools = join(root, 'tools', 'node');

function read(file) {
  try {
    return readFileSync(file, 'utf8');
  } catch {
    return '';
  }
}

function stop(message) {
  console.error(message);
  process.exit(1);
}

let child; // the program that runs at the moment
let unfinished; // the folder that it fills, if it installs

function end(signal) {
  if (unfinished) {
    child.kill('SIGKILL');
    rmSync(unfinished, { recursive: true, force: true, maxRetries: 5 });
    process.exit(1);
  }
  if (!child) process.exit(1);
  if (signal !== 'SIGINT') child.kill(signal); // with Ctrl-C, the terminal signals the child, too
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, end);

// Ending npm ends only npm and its shell, so the programs it has started check whether it is still there.
const starter = process.ppid;
if (process.env.npm_lifecycle_event)
  setInterval(() => process.ppid === starter || process.kill(process.pid, 'SIGTERM'), 500).unref();

function run(command, args, options) {
  return new Promise((resolve) => {
    child = spawn(command, args, { cwd: root, stdio: 'inherit', ...options });
    child.on('error', (error) => stop(`${command} can't be started: ${error.message}`));
    child.on('exit', (code) => {
      child = undefined;
      resolve(code ?? 1);
    });
  });
}

function isRunning(pid) {
  try {
    return process.kill(pid, 0);
  } catch (error) {
    return error.code === 'EPERM';
  }
}

/** One command installs at a time; the others wait. Gives the function that ends the turn. */
async function waitForTurn() {
  const turn = join(root, '.cache', 'installing');
  mkdirSync(dirname(turn), { recursive: true });
  for (let waits = 0; ; waits++) {
    try {
      writeFileSync(turn, String(process.pid), { flag: 'wx' });
      break;
    } catch (error) {
      if (error.code !== 'EEXIST') throw error;
    }
    if (!waits) console.error('Waiting for another command that is installing …');
    await sleep(200);
    const holder = Number(read(turn));
    const isLeftOver = holder ? holder === process.pid || !isRunning(holder) : existsSync(turn);
    if (isLeftOver) rmSync(turn, { force: true });
  }
  const endTurn = () => read(turn) === String(process.pid) && rmSync(turn);
  process.on('exit', endTurn);
  return endTurn;
}

/** Installs once for each version of the lock file. */
async function install(folder, announcement) {
  const packages = join(folder, 'node_modules');
  const stamp = join(packages, '.installed');
  const wanted = createHash('sha256')
    .update(read(join(folder, 'package-lock.json')))
    .digest('hex');
  if (read(stamp) === wanted) return;
  const endTurn = await waitForTurn();
  if (read(stamp) === wanted) return endTurn();
  console.error(announcement);
  rmSync(stamp, { force: true });
  const own = join(tools, 'node_modules', 'npm', 'bin', 'npm-cli.js');
  const npm = folder !== tools && existsSync(own) ? own : process.env.npm_execpath;
  const args = [
    'ci',
    '--ignore-scripts',
    '--no-audit',
    '--no-fund',
    '--no-update-notifier',
    '--loglevel=error',
  ];
  unfinished = packages;
  const code = await (npm
    ? run(process.execPath, [npm, ...args], { cwd: folder })
    : run('npm', args, { cwd: folder, shell: process.platform === 'win32' }));
  unfinished = undefined;
  if (code) stop('The packages could not be installed. Check the network, then run the same command again.');
  writeFileSync(stamp, wanted);
  endTurn();
}

function newerNode() {
  const { optionalDependencies } = JSON.parse(read(join(tools, 'package.json')));
  const node = Object.keys(optionalDependencies)
    .flatMap((name) => ['node', 'node.exe'].map((file) => join(tools, 'node_modules', name, 'bin', file)))
    .find(existsSync);
  if (!node) stop(`Please install Node ${NEEDED} or newer: there is none to bring for this kind of machine.`);
  const runs = () => spawnSync(node, ['--version']).status === 0;
  if (runs()) return node;
  // A bare Debian lacks a library that Node links to.
  if (process.getuid?.() === 0) {
    console.error(`Installing libatomic1, a system library that Node ${NEEDED} needs …`);
    spawnSync('apt-get update && apt-get install -y libatomic1', { shell: true, stdio: 'ignore' });
  }
  if (!runs()) stop(`Node ${NEEDED} needs a system library. Run: sudo apt-get install libatomic1`);
  return node;
}

const [command, ...rest] = process.argv.slice(2);
if (parseInt(process.versions.node) < NEEDED) {
  await install(tools, `Bringing Node ${NEEDED} …`);
  const node = newerNode();
  const env = { ...process.env, PATH: dirname(node) + delimiter + process.env.PATH };
  process.exit(await run(node, [fileURLToPath(import.meta.url), command, ...rest], { env }));
}
if (command === 'bring-chromium') {
  await install(join(root, 'tools', 'browser'), 'Bringing Chromium …');
  process.exit();
}
await install(root, 'Installing packages …');
const hand = (name, ...args) => run(process.execPath, [join(root, 'scripts', `${name}.ts`), ...args]);
// Both import the documents that are written from the `.graphql` files.
const code = ['laws', 'trial'].includes(command) ? await hand('graphql') : 0;
process.exit(code || (await hand(command, ...rest)));
