/** "(604) 555-0123" for ten digits, whatever stands between them; else the empty text. */
export function formatPhone(phone: unknown): string {
  const parts = /^(\d{3})(\d{3})(\d{4})$/.exec(String(phone).replace(/\D/g, ''));
  return parts ? `(${parts[1]}) ${parts[2]}-${parts[3]}` : '';
}
