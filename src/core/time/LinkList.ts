interface Node<T> {
  key: number;
  data?: T;
  next?: Node<T>;
}

/** A list of data under keys, in order, whose nodes are used again. */
export class LinkList<T> {
  private head?: Node<T>;
  private tail?: Node<T>;
  private spare?: Node<T>;

  append(key: number, data: T): number {
    const node = this.spare ?? { key };
    this.spare = node.next;
    node.key = key;
    node.data = data;
    node.next = undefined;
    if (this.tail) this.tail.next = node;
    else this.head = node;
    this.tail = node;
    return key;
  }
  /** Answers with what stood under the key. */
  remove(key?: number): T | undefined {
    let before: Node<T> | undefined;
    for (let node = this.head; node; before = node, node = node.next) {
      if (node.key !== key) continue;
      if (before) before.next = node.next;
      else this.head = node.next;
      if (this.tail === node) this.tail = before;
      const { data } = node;
      node.data = undefined;
      node.next = this.spare;
      this.spare = node;
      return data;
    }
    return undefined;
  }
  /** The keys as they are now. */
  get keys(): number[] {
    const keys: number[] = [];
    for (let node = this.head; node; node = node.next) keys.push(node.key);
    return keys;
  }
  get(key: number): T | undefined {
    for (let node = this.head; node; node = node.next) if (node.key === key) return node.data;
    return undefined;
  }
}
