type Probe = { reached: true; status?: number } | { reached: false; description: string };

/**
 * Whether a frame would get an answer, which the frame itself never tells. A server that refuses to
 * be read by this page still shows whether it is there.
 */
export async function probe(address: string, signal: AbortSignal): Promise<Probe> {
  try {
    const response = await fetch(address, { signal });
    await response.body?.cancel();
    return { reached: true, status: response.status };
  } catch {
    try {
      await fetch(address, { mode: 'no-cors', signal });
      return { reached: true };
    } catch (error) {
      return { reached: false, description: String(error) };
    }
  }
}
