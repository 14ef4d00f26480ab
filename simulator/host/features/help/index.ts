/*
 * Answers a page's request for contextual help with the topics that match its name, in the
 * language of the visit.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Query } from '../../method';
import { Visit } from '../../visit';
import { everyday } from './everyday';
import { paying } from './paying';
import { planning } from './planning';
import { Question } from './topic';

const topics = [...everyday, ...paying, ...planning];

export const help: HostFeature = {
  methods: { contextualHelp: { get: contextualHelp } },
  texts: { ContextualHelp: { files: ['help/data/help-properties'] } },
};

function contextualHelp({ language }: Visit, { helpTopic }: Query) {
  const page = String(helpTopic);
  // Asking for "All" matches each topic. "Mortgage" finds Calculators through its pages.
  const asked = topics.filter(({ title, pages = [] }) => ['All', title, ...pages].includes(page));
  if (!asked.length) throw refusal(500);
  return asked.map(({ title, questions }) => ({ title, topic: questions.map((one) => helpItem(one[language])) }));
}

function helpItem([title, ...answer]: Question['en']) {
  // The index counts all answer lines together, so a plain line followed by "- ATM transactions,"
  // gives Item0 and SubItem1.
  const lines = answer.map((line, i) => (line.startsWith('- ') ? [`SubItem${i}`, line.slice(2)] : [`Item${i}`, line]));
  return { title, help: Object.fromEntries(lines) as Record<string, string> };
}
