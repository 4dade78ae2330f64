import { startBackend } from './server';

startBackend({
  port: Number(process.env.PORT ?? 4000),
  host: process.env.BACKEND_HOST,
  staticDir: process.env.STATIC_DIR || undefined,
}).catch((error: Error) => {
  console.error(`The local backend could not start: ${error.message}`);
  process.exit(1);
});
