/**
 * Shortens counts above 10,000 to "10000+" and writes others in full.
 */
const CAP = 10_000;

export const formatCappedCount = (count: number) => (count > CAP ? `${CAP}+` : String(count));
