import type { FormTopic } from '../../records/form';
import { canBeAnswered, isPatientFact, optionsOf, sectionsOf } from './fields';

/** Which topic of the page is open, and which of its repeats shows its fields: positions in the list of topics. */
export class OpenTopic {
  topicShown: number | undefined = 0;
  editTopic = 0;

  /** Opens a topic, or closes the open one. */
  showTopic(index: number, topic: FormTopic) {
    const opens = !this.shouldShowTopic(index);
    this.topicShown = opens ? index : undefined;
    if (!topic.multiple) return;
    topic.enterFlag = true;
    if (opens) this.editTopic = index;
  }

  shouldShowTopic(index: number) {
    return this.topicShown === index;
  }

  /** Whether the topic is the open one or goes by its name, as its repeats do. */
  showSections(topic: FormTopic, topics: FormTopic[]) {
    const open = topics[this.topicShown ?? -1];
    return !!open && open.topic === topic.topic;
  }

  /** Of a topic's repeats, only the one that is being filled shows its fields. */
  showMeTheLogic({ multiple }: FormTopic, index: number) {
    return !multiple || index === this.editTopic;
  }

  editTopics(index: number) {
    this.editTopic = index;
  }

  /** Puts an empty repeat behind the topic and lets the user fill it. */
  addAnotherTopic(topics: FormTopic[], index: number) {
    topics.splice(index + 1, 0, emptyRepeat(topics[index]));
    this.editTopic = index + 1;
  }

  removeTopic(topics: FormTopic[], index: number) {
    topics.splice(index, 1);
    this.editTopic = index - 1;
  }
}

/** The unit of a time period stays: it is seldom another one. So do the patient's age and sex: what is asked goes by them. */
function emptyRepeat(topic: FormTopic): FormTopic {
  const repeat = { ...structuredClone(topic), subTopic: true, enterFlag: true };
  for (const section of sectionsOf(repeat)) {
    if (!canBeAnswered(section) || isPatientFact(section)) continue;
    delete section.selected;
    delete section.selectedOther;
    delete section.selectedDay;
    delete section.selectedPic;
    delete section.selectedFile;
    for (const option of optionsOf(section)) delete option.selected;
  }
  return repeat;
}
