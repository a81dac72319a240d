/** Who wrote, when a message of the chat's page says that an agent did. */
export function readAgentName(message: string): string | undefined {
  try {
    const { type, agentName } = JSON.parse(message);
    return type === 'agentMessage' && typeof agentName === 'string' ? agentName : undefined;
  } catch {
    return undefined;
  }
}
